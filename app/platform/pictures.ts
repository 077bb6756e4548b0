import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';
import { fittingSize } from './fittingSize';

export interface PictureOptions {
  /** The picture is shrunk to fit into `width` × `height`, never enlarged. */
  width?: number;
  height?: number;
  /** true: the owner cuts freely; "square": in a square frame. Several pictures are taken whole. */
  crop?: boolean | 'square';
  /** 0 to 1 */
  quality?: number;
  /** how many may be marked in the gallery, 1 when nothing is said; a browser only tells one from several */
  most?: number;
  /** The owner is back; as many as he has chosen are still to be shrunk. */
  onChosen?: (count: number) => void;
}

export interface Picture {
  uri: string;
  width: number;
  height: number;
  mime: string;
  /** in bytes */
  size: number;
  name: string;
}

// Written anew even when it fits: that turns the picture upright and makes it a JPEG.
const shrink = async (asset: ImagePickerAsset, options: PictureOptions): Promise<Picture> => {
  const size = fittingSize(asset, options);
  // Read no larger than needed, since a whole photo may not fit into the memory of a small phone.
  const longer = Math.max(size.width, size.height);
  const work = ImageManipulator.manipulate(asset.uri, { maxWidth: longer, maxHeight: longer });
  const drawn = await work.resize(size).renderAsync();
  const { uri } = await drawn.saveAsync({
    format: SaveFormat.JPEG,
    compress: options.quality ?? 1,
  });
  work.release();
  drawn.release();
  const file = new File(uri);
  return { uri, ...size, mime: 'image/jpeg', size: file.size, name: file.name };
};

const choose = async (
  open: (options: ImagePickerOptions) => Promise<Pick<ImagePickerResult, 'assets'>>,
  { most = 1, ...options }: PictureOptions,
): Promise<Picture[]> => {
  const { assets } = await open({
    mediaTypes: 'images',
    quality: 1,
    allowsEditing: Boolean(options.crop) && most === 1,
    aspect: options.crop === 'square' ? [1, 1] : undefined,
    allowsMultipleSelection: most > 1,
    // 0 stands for as many as the phone allows.
    selectionLimit: most === Number.POSITIVE_INFINITY ? 0 : most,
  });
  if (assets?.length) options.onChosen?.(assets.length);
  const pictures: Picture[] = [];
  for (const asset of assets ?? []) {
    try {
      pictures.push(await shrink(asset, options));
    } catch (error) {
      // The others are as good as they were.
      console.warn('A picture could not be read:', error);
    }
    deletePictures([asset.uri]);
  }
  return pictures;
};

/** One picture from the camera, or none when the owner leaves it. */
export const takePicture = (options: PictureOptions = {}): Promise<Picture[]> =>
  choose(launchCameraAsync, { ...options, most: 1 });

/** Pictures from the gallery, or none when the owner leaves it. */
export const pickPictures = (options: PictureOptions = {}): Promise<Picture[]> =>
  choose(launchImageLibraryAsync, options);

/** What Android dropped together with the application while the camera or the gallery was open. */
export const lostPictures = (options: PictureOptions = {}): Promise<Picture[]> =>
  choose(async () => {
    const result = await getPendingResultAsync();
    return result && 'assets' in result ? result : { assets: null };
  }, options);

/** The phone may have made room for something else meanwhile. */
export const hasPicture = async ({ uri }: Pick<Picture, 'uri'>): Promise<boolean> =>
  new File(uri).exists;

/** Removes the temporary copies. */
export const deletePictures = (uris: string[]): void => {
  for (const uri of uris) {
    try {
      new File(uri).delete();
    } catch {
      // already gone
    }
  }
};
