// Written by scripts/makeIcons.ts. Shapes of Material Design Icons (pictogrammers.com),
// licensed under the Apache License 2.0, http://www.apache.org/licenses/LICENSE-2.0
import { makeIcon } from '../Icon';
export const AlertWhite = makeIcon([
  24,
  [
    'M13 13h-2V7h2m0 10h-2v-2h2M12 2A10 10 0 0 0 2 12a10 10 0 0 0 10 10a10 10 0 0 0 10-10A10 10 0 0 0 12 2',
    '#FFFFFF',
  ],
]);
export const Pending = makeIcon([
  [12, 12, '2 2 20 20'],
  [
    'M6 2h12v6l-4 4l4 4v6H6v-6l4-4l-4-4zm10 14.5l-4-4l-4 4V20h8zm-4-5l4-4V4H8v3.5zM10 6h4v.75l-2 2l-2-2z',
    '#232323',
  ],
]);
export const UploadBlue = makeIcon([
  [24, 16, '1 4 22 16'],
  [
    'M11 20H6.5q-2.28 0-3.89-1.57Q1 16.85 1 14.58q0-1.95 1.17-3.48q1.18-1.53 3.08-1.95q.63-2.3 2.5-3.72Q9.63 4 12 4q2.93 0 4.96 2.04Q19 8.07 19 11q1.73.2 2.86 1.5q1.14 1.28 1.14 3q0 1.88-1.31 3.19T18.5 20H13v-7.15l1.6 1.55L16 13l-4-4l-4 4l1.4 1.4l1.6-1.55Z',
    '#4285F4',
  ],
]);
