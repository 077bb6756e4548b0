import { black, blue, type Pictures, round, white } from '../parts.ts';

export const trucks = {
  AlertWhite: [24, ['alert-circle', white]],
  Pending: [
    [12, 12, round],
    ['timer-sand', black],
  ],
  UploadBlue: [
    [24, 16, '1 4 22 16'],
    ['cloud-upload', blue],
  ],
} satisfies Pictures;
