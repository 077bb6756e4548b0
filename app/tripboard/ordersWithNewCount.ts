import type { TripRecord } from '#/foundation/records';
import { storage } from '#/foundation/storage';

const countOf = (order?: TripRecord) => Number.parseInt(String(order?.remaining_trip_count), 10);

/**
 * The phone keeps the orders that a vendor has bid on as they were then. Of these orders, finds the
 * ids of those that need another number of trucks by now. `open` are all orders that go on; where
 * they are known, the others are forgotten.
 */
export const ordersWithNewCount = async (
  bidOn: TripRecord[],
  open?: TripRecord[],
): Promise<Set<unknown>> => {
  const idsOf = (orders: TripRecord[]) => new Set(orders.map(({ order_id }) => order_id));
  const kept = await storage.update<TripRecord[]>('vendorOrder', (stored) => {
    const openIds = open && idsOf(open);
    const known = (Array.isArray(stored) ? stored : []).filter(
      ({ order_id }) => !openIds || openIds.has(order_id),
    );
    const knownIds = idsOf(known);
    return [...known, ...bidOn.filter(({ order_id }) => !knownIds.has(order_id))];
  });
  const atBid = new Map(kept.map((order) => [order.order_id, order]));
  return idsOf(bidOn.filter((order) => countOf(order) !== countOf(atBid.get(order.order_id))));
};
