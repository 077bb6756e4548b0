import { ApiClient } from '#/foundation/api/ApiClient';
import { ask, Refusal } from '#/foundation/api/ask';
import type { Id } from '#/foundation/records';
import { storage } from '#/foundation/storage';
import { deletePictures } from '#/platform/pictures';
import { isAccepted, TruckPictureService } from './TruckPictureService';
import type { NamedPicture, VerificationImageEntry } from './truckPictures';

const key = 'unsentTruckPictures';
type Unsent = Record<string, VerificationImageEntry[]>;

const change = async (
  truckId: Id,
  step: (pictures: VerificationImageEntry[]) => VerificationImageEntry[],
) => {
  const all = await storage.update<Unsent>(key, (old) => ({
    ...old,
    [truckId]: step(old?.[truckId] ?? []),
  }));
  return all[truckId];
};

/** By truck; each ends with the number of pictures that have not arrived. */
const submissions = new Map<string, Promise<number>>();

const uploadImage = (truckId: Id, { uri, name, mime = 'image/jpeg' }: NamedPicture) => {
  const endpoint = 'truck/uploadVerificationImage';
  return ask({
    send: () => ApiClient.qvVehiclePostPicture({ uri, name, mime }, { truckId }, endpoint),
    accept: isAccepted,
    once: true,
  });
};

// One after the other: side by side, on a slow line, all of them would come too late.
const sendInTurn = async (
  truckId: Id,
  pictures: NamedPicture[],
  replaced?: VerificationImageEntry,
) => {
  const service = new TruckPictureService({}, 'unsentPictures', truckId);
  let left = pictures.length;
  // Nobody asks the former store any more once the present one has its first picture.
  await change(truckId, (all) => [
    ...all,
    ...pictures.filter((one) => one.oldImage && all.every(({ uri }) => uri !== one.uri)),
  ]);
  for (const picture of pictures) {
    // The old photo may have the same name, so that a late removal would hit the new one.
    const isInTheWay = replaced && picture.shows === 'truck';
    if (isInTheWay && !(await service.deleteImage(replaced, true))) continue;
    const { uri, name } = picture;
    await change(truckId, (all) => all.map((one) => (one.uri === uri ? { ...one, name } : one)));
    try {
      await uploadImage(truckId, picture);
      await unsentPictures.drop(truckId, (one) => one.uri === uri);
      left -= 1;
    } catch (error) {
      console.warn('A picture of a truck has not arrived:', error);
      if (!(error instanceof Refusal)) break;
    }
  }
  return left;
};

/**
 * What was picked for a truck and has not arrived yet, the newest first. It outlives the screen, and
 * the application too, which Android may drop behind its camera.
 */
export const unsentPictures = {
  /** What is on its way is waited for. */
  async of(truckId: Id) {
    await submissions.get(String(truckId));
    const all = await storage.get<Unsent>(key).catch(() => null);
    return all?.[truckId] ?? [];
  },
  add: (truckId: Id, picture: VerificationImageEntry) =>
    change(truckId, (pictures) => [picture, ...pictures]),
  drop: (truckId: Id, isGone: (picture: VerificationImageEntry) => boolean) =>
    change(truckId, (pictures) => {
      deletePictures(pictures.filter(isGone).map(({ uri }) => uri));
      return pictures.filter((picture) => !isGone(picture));
    }),
  /** Goes on without the screen, and tells how many have not arrived. */
  send(truckId: Id, pictures: NamedPicture[], replaced?: VerificationImageEntry): Promise<number> {
    const truck = String(truckId);
    const submission =
      submissions.get(truck) ??
      sendInTurn(truckId, pictures, replaced).finally(() => submissions.delete(truck));
    submissions.set(truck, submission);
    return submission;
  },
};
