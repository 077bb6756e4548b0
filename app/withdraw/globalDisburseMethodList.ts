import { BkashIcon, BkashIconLarge, NagadIcon, NagadIconLarge } from '#/components/icons/Icons';
import { Language } from '#/foundation/i18n';

// The titles are Bangla in both languages.
const badge = { status: 'new', statusTitle: Language.New[0] };

/** The ways in which money is paid out. */
export const globalDisburseMethodList = [
  {
    type: 'bkash',
    title: Language.Bkash_text[0],
    icon: BkashIconLarge,
    iconSmall: BkashIcon,
    ...badge,
  },
  {
    type: 'nagad',
    title: Language.Nagad_text[0],
    icon: NagadIconLarge,
    iconSmall: NagadIcon,
    ...badge,
  },
];
