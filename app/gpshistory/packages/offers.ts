import { generateGPSPackageName } from '#/foundation/gpsHelpers';
import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { expiryText } from '#/gps/GpsTrackerService';
import type { GpsPackageOffer } from '#/gps/records';

/** What a truck pays, and what it would pay without the discount. */
export const pricesOf = (offer: GpsPackageOffer) => {
  const { package_price, package_price_with_discount, discount_amount } = offer;
  return {
    price: package_price_with_discount ?? package_price,
    before: Number(discount_amount) > 0 ? package_price : undefined,
  };
};

/** "12 months (365 days) package" */
export const periodOf = (months?: string, days?: string) =>
  `${months ?? ''} ${i18n('Months')} (${days ?? ''} ${i18n('Days')}) ${i18n('Package')}`;

/** "1 year + (1 month free!)" */
export const nameOf = (offer: GpsPackageOffer) => {
  const { monthText, freeMonthText } = generateGPSPackageName(offer);
  return [monthText, freeMonthText].filter(Boolean).join(' + ');
};

/** The last day of a package that begins today. */
export const lastDay = (days: unknown) => expiryText(Number(days) - 1);

export const taka = (amount: unknown) => `৳${getNumbersFromString(amount) ?? ''}`;
