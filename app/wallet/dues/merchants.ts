import { localHost } from '#/platform/localHost';

// The bundler puts the values in place of these very words, so each stands here in full.
/** The company's accounts, to which dues are paid. */
export const merchants = {
  bkash: process.env.EXPO_PUBLIC_BKASH_MERCHANT ?? '',
  nagad: process.env.EXPO_PUBLIC_NAGAD_MERCHANT ?? '',
};

const bkashHost = (process.env.EXPO_PUBLIC_BKASH_PAGE_HOST ?? '').replace(/^local$/, localHost);

/** Only the page itself reads what stands behind the "#": it is sent to nobody. */
export const bkashPage = (amount: number, accessToken: string) =>
  `${bkashHost}/iframe#amount=${encodeURIComponent(amount)}&jwt=${encodeURIComponent(accessToken)}`;
