import { BkashIcon, BkashIconLarge, NagadIcon, NagadIconLarge } from '#/components/icons/Icons';

// The titles are Bangla in both languages.
const badge = { status: 'new', statusTitle: 'নতুন' };

/** The ways in which money is paid out. */
export const globalDisburseMethodList = [
  { type: 'bkash', title: 'বিকাশ', icon: BkashIconLarge, iconSmall: BkashIcon, ...badge },
  { type: 'nagad', title: 'নগদ', icon: NagadIconLarge, iconSmall: NagadIcon, ...badge },
];
