import { cpSync, existsSync, globSync, mkdirSync, statSync } from 'node:fs';
import path from 'node:path';
import { root } from './settings.ts';

/** What the application loads from its own address when a scene needs it, instead of carrying it. */
const files = [
  'tesseract.js/dist/worker.min.js',
  'tesseract.js-core/tesseract-core*lstm.wasm.js',
  '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz',
  '@vladmandic/human/dist/human.js',
  '@vladmandic/human/models/{blazeface,facemesh,iris}.{json,bin}',
];

const sizeOf = (file: string) => (existsSync(file) ? statSync(file).size : -1);

/** Puts these files of the packages beside the pages in `public/`. */
export const bringPackageFiles = () => {
  const target = path.join(root, 'public/packages');
  mkdirSync(target, { recursive: true });
  for (const file of globSync(files, { cwd: path.join(root, 'node_modules') })) {
    const from = path.join(root, 'node_modules', file);
    const to = path.join(target, path.basename(file));
    if (sizeOf(from) !== sizeOf(to)) cpSync(from, to);
  }
};
