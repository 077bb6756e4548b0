import {
  black,
  blue,
  blueGround,
  brand,
  green,
  greenGround,
  grey,
  orange,
  type Pictures,
  yellowGround,
} from '../parts.ts';

export const referral = {
  InviteAndGet: [
    [173, 152, '0 0 27.4 24'],
    ['disc', blueGround, 24, 13.7],
    ['account-group', blue, 17, 13.7, 14],
    ['gift', brand, 8, 13.7, 5.5],
  ],
  HowToRefer: [
    [302, 151, '0 0 48 24'],
    ['disc', blueGround, 13, 7],
    ['share-variant', blue, 8, 7],
    ['arrow-right', grey, 5, 15.5],
    ['disc', yellowGround, 13, 24],
    ['truck', orange, 8.5, 24],
    ['arrow-right', grey, 5, 32.5],
    ['disc', greenGround, 13, 41],
    ['currency-bdt', green, 8, 41],
  ],
  CopyBlack: [24, ['content-copy', black]],
} satisfies Pictures;
