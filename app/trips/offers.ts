import { ownerId } from '#/foundation/owner';
import type { TripRecord } from '#/foundation/records';

const typed = new Map<string, string>();
const keyOf = ({ request_id }: TripRecord) => `${ownerId()}/${request_id}`;

/**
 * What owners have typed as their bids and not sent yet. It outlives the screen of the trip, which
 * ends when the owner has to pay his dues before he may bid.
 */
export const offers = {
  get: (trip: TripRecord) => typed.get(keyOf(trip)),
  keep: (trip: TripRecord, amount: string) => {
    if (amount) typed.set(keyOf(trip), amount);
    else offers.forget(trip);
  },
  forget: (trip: TripRecord) => {
    typed.delete(keyOf(trip));
  },
};
