import type { Worker } from 'tesseract.js';
import type { TextReader } from './textReader';

/** Whoever reads a number wrong costs the owner one of his tries, so doubtful words are left out. */
const leastConfidence = 60;

/** On a slow network the files to read with take long; what has not come by then never will. */
const patience = 60_000;
const tooLate = () =>
  new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('The files to read with have not come yet')), patience);
  });

const startWorker = async (): Promise<Worker> => {
  const { createWorker, OEM } = await import('tesseract.js');
  const files = `${location.origin}/packages/reader`;
  const worker = await createWorker('eng', OEM.LSTM_ONLY, {
    workerPath: `${files}/worker.min.js`,
    corePath: files,
    langPath: files,
  });
  // Finds dark and light anew for each part of a picture that a shadow falls on.
  await worker.setParameters({ thresholding_method: '2' } as object);
  return worker;
};

/** Small letters are read better when they are drawn larger. */
const enlarge = async (uri: string) => {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const canvas = document.createElement('canvas');
  Object.assign(canvas, { width: picture.width * 2, height: picture.height * 2 });
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return canvas;
};

/** Loads the means to read at once, since the first picture comes a moment later. */
export const openTextReader = (): TextReader => {
  let worker: Promise<Worker> | undefined;
  const start = () => {
    worker ??= startWorker();
    worker.catch(() => {
      worker = undefined;
    });
    return worker;
  };
  void start().catch(() => undefined);
  return {
    async read(uri) {
      const reader = await Promise.race([start(), tooLate()]).catch((error) => {
        // A download that hangs would keep the next picture waiting too.
        worker = undefined;
        throw error;
      });
      const { data } = await reader.recognize(
        await enlarge(uri),
        { rotateAuto: true },
        { blocks: true },
      );
      const lines = (data.blocks ?? [])
        .flatMap(({ paragraphs }) => paragraphs)
        .flatMap(({ lines }) => lines);
      return lines
        .map(({ words }) =>
          words
            .filter(({ confidence }) => confidence >= leastConfidence)
            .map(({ text }) => text)
            .join(' '),
        )
        .join('\n');
    },
    close() {
      worker?.then((one) => one.terminate()).catch(() => undefined);
    },
  };
};
