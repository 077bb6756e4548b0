import { storage } from '#/foundation/storage';
import { keepOrder, ordersWithNewCount } from './keptOrders';

it('marks orders whose number of trucks has changed since the last bid on them', async () => {
  const order = (order_id: number, remaining_trip_count: number | string) => ({
    order_id,
    remaining_trip_count,
  });
  await storage.set('vendorOrder', 'unreadable');
  await keepOrder(order(1, 5));
  await Promise.all([keepOrder(order(2, '3')), keepOrder(order(1, 4))]);
  expect(await storage.get('vendorOrder')).toEqual([order(1, 4), order(2, '3')]);

  const open = [order(1, 3), order(2, 3), order(3, 1)];
  expect([...(await ordersWithNewCount(open))]).toEqual([1]);
  await keepOrder(open[0]);
  expect((await ordersWithNewCount(open)).size).toBe(0);
  await ordersWithNewCount([], [open[2]]);
  expect(await storage.get('vendorOrder')).toEqual([open[2]]);
});
