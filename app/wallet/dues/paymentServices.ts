import { BkashLogo, Nagad } from '#/components/icons/Icons';
import type { TextKey } from '#/foundation/i18n';
import { localHost } from '#/platform/localHost';

interface DueService {
  title: TextKey;
  Icon: typeof Nagad;
  /** what stands over PaymentPortal, and over its other way to pay */
  portal: { bar: TextKey; otherWay: TextKey };
  /** the company's account, and the sentence that names it and the reference, around them */
  byHand: { merchant: string; sentence: [TextKey, TextKey, TextKey] };
  /** its name in the records */
  record: string;
}

const dueServices = {
  bkash: {
    title: 'Bkash_text',
    Icon: BkashLogo,
    portal: { bar: 'bkash_Menubar', otherWay: 'Send_Through_Bkash' },
    byHand: {
      // The bundler puts the values in place of these very words, so each stands here in full.
      merchant: process.env.EXPO_PUBLIC_BKASH_MERCHANT ?? '',
      sentence: [
        'Balance_payment_Instructions_Details_part1',
        'Balance_payment_Instructions_Details_part2',
        'Balance_payment_Instructions_Details_part3',
      ],
    },
    record: 'bKash',
  },
  nagad: {
    title: 'Nagad_text',
    Icon: Nagad,
    portal: { bar: 'nagad_Menubar', otherWay: 'Nagad_other_way' },
    byHand: {
      merchant: process.env.EXPO_PUBLIC_NAGAD_MERCHANT ?? '',
      sentence: [
        'Nagad_payment_Instructions_Details_part1',
        'Nagad_payment_Instructions_Details_part2',
        'Nagad_payment_Instructions_Details_part3',
      ],
    },
    record: 'Nagad',
  },
} satisfies Record<string, DueService>;

/** The services that take an owner's money. Packages are paid through "ssl". */
export const paymentServices = { ...dueServices, ssl: { record: 'SSL' } };
export type DueServiceName = keyof typeof dueServices;

const bkashHost = (process.env.EXPO_PUBLIC_BKASH_PAGE_HOST ?? '').replace(/^local$/, localHost);

/** Only the page itself reads what stands behind the "#": it is sent to nobody. */
export const bkashPage = (amount: number, accessToken: string) =>
  `${bkashHost}/iframe#amount=${encodeURIComponent(amount)}&jwt=${encodeURIComponent(accessToken)}`;
