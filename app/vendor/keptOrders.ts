import type { TripRecord } from '#/foundation/records';
import { isRecord } from '#/foundation/Service';
import { storage } from '#/foundation/storage';
import { needOf } from './orders';

// The phone keeps the orders that a vendor has bid on as they were then.
const changeKept = (change: (kept: TripRecord[]) => TripRecord[]) =>
  storage.update<TripRecord[]>('vendorOrder', (stored) =>
    change(Array.isArray(stored) ? stored.filter(isRecord) : []),
  );

const idsOf = (orders: TripRecord[]) => new Set<unknown>(orders.map(({ order_id }) => order_id));

/** To be called after each bid on an order and each change of one. */
export const keepOrder = (order: TripRecord) =>
  changeKept((kept) =>
    idsOf(kept).has(order.order_id)
      ? kept.map((old) => (old.order_id === order.order_id ? order : old))
      : [...kept, order],
  );

/**
 * The ids of those orders that need another number of trucks than when the vendor bid on them.
 * `open` are all orders that go on; where they are known, the others are forgotten.
 */
export const ordersWithNewCount = async (bidOn: TripRecord[], open?: TripRecord[]) => {
  const kept = await changeKept((old) => {
    const openIds = open && idsOf(open);
    const known = old.filter(({ order_id }) => !openIds || openIds.has(order_id));
    const knownIds = idsOf(known);
    return [...known, ...bidOn.filter(({ order_id }) => !knownIds.has(order_id))];
  });
  const atBid = new Map(kept.map((order) => [order.order_id, order]));
  return idsOf(bidOn.filter((order) => needOf(order) !== needOf(atBid.get(order.order_id) ?? {})));
};
