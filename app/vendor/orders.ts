import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import type { Id, TripRecord } from '#/foundation/records';

/** Otherwise the order has its price, and whoever takes trucks of it has them. */
export const isBidding = ({ trip_type }: TripRecord) => trip_type === 'bidding';

/** How many trucks an order still needs; not a number where it doesn't say. */
export const needOf = ({ remaining_trip_count }: TripRecord) =>
  Number.parseInt(String(remaining_trip_count), 10);

export const trucks = (count: Id) => `${getNumbersFromString(count)}${i18n('S')}`;
