import { ownerId } from '#/foundation/owner';
import type { TripRecord } from '#/foundation/records';

/** What stands in the fields of a bid. */
interface Offer {
  amount?: string;
  truckCount?: number;
}

const typed = new Map<string, Offer>();
/** Trips of different kinds can share an id, and orders have one of their own. */
const keyOf = ({ trip_category, order_id, request_id }: TripRecord) =>
  [ownerId(), trip_category, order_id ?? request_id].join('/');

/**
 * What owners have typed as their bids and not sent yet. It outlives the screen of the trip, which
 * ends when the owner has to pay his dues before he may bid.
 */
export const offers = {
  get: (trip: TripRecord): Offer => typed.get(keyOf(trip)) ?? {},
  keep: (trip: TripRecord, change: Offer) => {
    typed.set(keyOf(trip), { ...offers.get(trip), ...change });
  },
  forget: (trip: TripRecord) => {
    typed.delete(keyOf(trip));
  },
};
