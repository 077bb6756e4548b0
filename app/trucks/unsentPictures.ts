import { ApiClient } from '#/foundation/api/ApiClient';
import { ask, Refusal } from '#/foundation/api/ask';
import { localDigits } from '#/foundation/numbers';
import { ownerId } from '#/foundation/owner';
import type { Id } from '#/foundation/records';
import { currentSession } from '#/foundation/session';
import { storage } from '#/foundation/storage';
import { deletePictures, hasPicture } from '#/platform/pictures';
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

/** Their owner has heard that they have not arrived, or is about to. */
const markTold = (truckId: Id) =>
  change(truckId, (all) => all.map((one) => ({ ...one, sentBy: undefined })));

interface Truck {
  truckId: Id;
  truckNo?: string;
}
interface Progress {
  /** how many pictures have arrived or failed */
  tried: number;
  total: number;
}
/** By truck; `left` is how many have not arrived in the end. */
const submissions = new Map<
  string,
  { progress: Progress; left: Promise<number>; session: number }
>();

const uploadImage = (
  truckId: Id,
  session: number,
  { uri, name, mime = 'image/jpeg' }: NamedPicture,
) => {
  const endpoint = 'truck/uploadVerificationImage';
  return ask({
    send: async () => {
      if (session !== currentSession()) throw new Error('Another owner may have signed in');
      return ApiClient.qvVehiclePostPicture({ uri, name, mime }, { truckId }, endpoint);
    },
    accept: isAccepted,
    once: true,
  });
};

/** Takes away what a new photo replaces, once that one has arrived. False when something is left. */
const removeFormer = async (
  service: TruckPictureService,
  former: VerificationImageEntry[],
  newName: string,
) => {
  // An unsorted one of the same name is gone already.
  const left = former.filter(({ category, name }) => category !== 'raw' || name !== newName);
  const answers = await Promise.all(left.map((photo) => service.deleteImage(photo)));
  return answers.every(Boolean);
};

// One after the other: side by side, on a slow line, all of them would come too late.
const sendInTurn = async (
  { truckId, truckNo }: Truck,
  pictures: NamedPicture[],
  progress: Progress,
  stored: VerificationImageEntry[],
) => {
  const session = currentSession();
  const service = new TruckPictureService({}, 'unsentPictures', truckId, /^success/);
  let left = pictures.length;
  const photos = stored.filter(({ shows }) => shows === 'truck');
  const isPhotoNew = pictures.some(({ shows, oldImage }) => shows === 'truck' && !oldImage);
  const due = stored.filter((one) => one.oldImage && !(isPhotoNew && photos.includes(one)));
  const sentBy = String(ownerId());
  await change(truckId, (all) =>
    [
      // A name tells that a picture may have arrived, and an earlier one may be another's now.
      ...all.map((one) => ({ ...one, name: undefined })),
      // Nobody asks the former store any more once the present one has its first picture.
      ...due.filter(({ shows }) => !all.some((one) => one.oldImage && one.shows === shows)),
    ].map((one) => ({ ...one, sentBy, truckNo })),
  );
  for (const picture of pictures) {
    const { uri, name } = picture;
    const former = picture.shows === 'truck' ? photos.filter(({ category }) => category) : [];
    // Of a photo that replaces another, the name tells nothing: the old one may have it too.
    if (!former.length) {
      await change(truckId, (all) => all.map((one) => (one.uri === uri ? { ...one, name } : one)));
    }
    try {
      await uploadImage(truckId, session, picture);
      if (await removeFormer(service, former, name)) {
        await unsentPictures.drop(truckId, (one) => one.uri === uri);
        left -= 1;
      }
    } catch (error) {
      console.warn('A picture of a truck has not arrived:', error);
      if (!(error instanceof Refusal)) break;
    }
    progress.tried += 1;
  }
  // A browser's page that is being left fails its requests too, and gets no further than this. On a
  // phone that was put away no timer ends, and the office is still to hear of what has arrived.
  if (left) await new Promise((resolve) => setTimeout(resolve));
  // Whoever has signed out meanwhile hears of it when he is back.
  if (session === currentSession()) await markTold(truckId);
  return left;
};

/**
 * What was picked for a truck and has not arrived yet, the newest first. It outlives the screen, and
 * the application too, which Android may drop behind its camera.
 */
export const unsentPictures = {
  /** Waits for what is on its way, and leaves out what the phone has deleted to make room. */
  async of(truckId: Id) {
    await submissions.get(String(truckId))?.left;
    const all = await storage.get<Unsent>(key).catch(() => null);
    const pictures = all?.[truckId] ?? [];
    const there = await Promise.all(pictures.map((one) => one.oldImage || hasPicture(one)));
    return unsentPictures.drop(truckId, ({ uri }) =>
      pictures.some((one, place) => one.uri === uri && !there[place]),
    );
  },
  /** Of what is being sent: "3/10" while the third of ten is on its way. */
  progress(truckId: Id) {
    const { tried = 0, total = 0 } = submissions.get(String(truckId))?.progress ?? {};
    return total > 1 ? localDigits(`${Math.min(tried + 1, total)}/${total}`) : '';
  },
  add: (truckId: Id, picture: VerificationImageEntry) =>
    change(truckId, (pictures) => [picture, ...pictures]),
  drop: (truckId: Id, isGone: (picture: VerificationImageEntry) => boolean) =>
    change(truckId, (pictures) => {
      deletePictures(pictures.filter(isGone).map(({ uri }) => uri));
      return pictures.filter((picture) => !isGone(picture));
    }),
  /** What is left of the former store, under the links that it gives by now. */
  renewFormer: (truckId: Id, former: VerificationImageEntry[]) =>
    change(truckId, (pictures) =>
      pictures.flatMap((one) => {
        if (!one.oldImage) return one;
        const now = former.find(({ shows }) => shows === one.shows);
        return now ? { ...one, uri: now.uri } : [];
      }),
    ),
  /** Goes on without the screen, and tells how many have not arrived. */
  send(truck: Truck, pictures: NamedPicture[], stored: VerificationImageEntry[]): Promise<number> {
    const id = String(truck.truckId);
    const earlier = submissions.get(id);
    if (earlier) return earlier.left;
    const progress = { tried: 0, total: pictures.length };
    const left = sendInTurn(truck, pictures, progress, stored).finally(() =>
      submissions.delete(id),
    );
    submissions.set(id, { progress, left, session: currentSession() });
    return left;
  },
  /** The owner's trucks whose pictures were on their way when the application ended or he signed out. */
  async cutOff(): Promise<Truck[]> {
    const isOnItsWay = (truckId: string) => submissions.get(truckId)?.session === currentSession();
    const all = await storage.get<Unsent>(key).catch(() => null);
    return Object.entries(all ?? {}).flatMap(([truckId, pictures]) => {
      const sent = pictures.find(({ sentBy }) => sentBy === String(ownerId()));
      return sent && !isOnItsWay(truckId) ? { truckId, truckNo: sent.truckNo } : [];
    });
  },
  markTold,
};
