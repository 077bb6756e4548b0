import { globSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { root } from './settings.ts';

/** The folders of `app/` from the ground up: each imports only from those before it. */
const folders = [
  'platform',
  'foundation',
  'location',
  'components',
  'base',
  'ratings',
  'trucks',
  'auth',
  'trips',
  'withdraw',
  'wallet',
  'shifting',
  'corporate',
  'vendor',
  'tripboard',
  'trucksale',
  'gps',
  'gpshistory',
  'gpsdemo',
  'help',
  'products',
  'referral',
  'servicepoints',
  'shell',
  'kit',
];

const app = path.join(root, 'app');
const imported = /(?:from|import|mock)\s*\(?\s*'(#\/|\.\.?\/)([^']+)'/g;

/** What the files in `app/` itself import is theirs; tests may use `testing` wherever they stand. */
const floorOf = (file: string) => folders.indexOf(path.relative(app, file).split(path.sep)[0]);

export const checkHouse = async () => {
  const unknown = globSync('*/', { cwd: app }).filter(
    (folder) => !['assets', 'testing', ...folders].includes(folder),
  );
  const wrong = unknown.map((folder) => `app/${folder} has no place in the order of folders`);
  for (const file of globSync('*/**/*.{ts,tsx}', { cwd: app })) {
    const from = path.join(app, file);
    const floor = floorOf(from);
    if (floor < 0) continue;
    for (const [, kind, name] of readFileSync(from, 'utf8').matchAll(imported)) {
      const to =
        kind === '#/' ? path.join(app, name) : path.resolve(path.dirname(from), kind + name);
      if (floorOf(to) > floor) wrong.push(`app/${file} imports ${path.relative(root, to)}`);
    }
  }
  if (wrong.length) {
    throw new Error(`${wrong.join('\n')}\n\nThe order stands in scripts/house.ts.`);
  }
};
