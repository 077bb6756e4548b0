// Takes the shapes that the icon table names out of the Material Design Icons package.
import { readFileSync, writeFileSync } from 'node:fs';
import { forms } from '../app/components/icons/forms.ts';
import { glyphs } from '../app/components/icons/glyphs.ts';
import { type Layer, table } from '../app/components/icons/table.ts';

const { icons } = JSON.parse(
  readFileSync(new URL(import.meta.resolve('@iconify-json/mdi/icons.json')), 'utf8'),
) as { icons: Record<string, { body: string }> };

const layers = Object.values(table).flatMap((picture) => picture.slice(1) as Layer[]);
const used = [...layers.map(([shape]): string => shape), ...Object.values(glyphs)];
const names = new Set(used.filter((name) => !(name in forms)));

const lines = [...names].sort().map((name) => {
  const path = /^<path fill="currentColor" d="([^"]+)"\/>$/.exec(icons[name]?.body ?? '')?.[1];
  if (!path) throw new Error(`"${name}" is not a single shape of the set`);
  return `  '${name}': '${path}',`;
});

writeFileSync(
  new URL('../app/components/icons/shapes.ts', import.meta.url),
  `// Written by scripts/makeIcons.ts. Shapes of Material Design Icons (pictogrammers.com),
// licensed under the Apache License 2.0, http://www.apache.org/licenses/LICENSE-2.0
export const shapes = {
${lines.join('\n')}
} as const;
`,
);
