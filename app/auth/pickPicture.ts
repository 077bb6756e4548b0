import { i18n } from '#/foundation/i18n';
import { openApplicationSettings, requestPermission } from '#/platform/permissions';
import {
  deletePictures,
  type Picture,
  type PictureOptions,
  pickPictures,
  takePicture,
} from '#/platform/pictures';
import { showToast } from '#/platform/toast';

export type PictureSource = 'camera' | 'gallery';

/** The size in which each kind of picture is sent, and how the owner cuts it. */
const presets = {
  profile: { width: 500, height: 500, crop: 'square' },
  identityCard: { width: 640, height: 480, crop: true },
  // At full quality a sharp picture would be larger than the back end takes.
  document: { width: 1200, height: 800, crop: true, quality: 0.9 },
} satisfies Record<string, PictureOptions>;
export type PicturePreset = keyof typeof presets;

/** The pictures picked on one screen. Their files stay until the screen and its uploads have ended. */
export class PickedPictures {
  private storedImages: string[] = [];
  private uploads: Promise<unknown>[] = [];

  constructor(private tellFailure = () => showToast(i18n('Process_Failed_Try_Again'))) {}

  /** Nothing when the owner picks none, or when the phone does not let him. */
  async pickPicture(source: PictureSource, preset: PicturePreset): Promise<Picture | undefined> {
    try {
      const answer = await requestPermission(source);
      // The system no longer asks, so the camera would stay shut without a word.
      if (answer === 'blocked') await openApplicationSettings();
      if (answer !== 'granted') return undefined;
      const open = source === 'camera' ? takePicture : pickPictures;
      const [picture] = await open(presets[preset]);
      if (picture) this.storedImages.push(picture.uri);
      return picture;
    } catch (error) {
      console.warn('Could not pick a picture:', error);
      this.tellFailure();
      return undefined;
    }
  }

  /** Keeps the files as long as this upload reads them. */
  during<T>(upload: Promise<T>): Promise<T> {
    this.uploads.push(upload);
    return upload;
  }

  async cleanUp(): Promise<void> {
    await Promise.allSettled(this.uploads);
    deletePictures(this.storedImages);
    this.storedImages = [];
  }
}
