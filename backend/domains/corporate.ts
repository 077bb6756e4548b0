import type { Routes } from '../routes.ts';
import { slice } from '../world.ts';
import { createTrip } from './trips.ts';

const from = (first: number, count: number) => Array.from({ length: count }, (_, i) => first + i);

/** Trips of companies that wait for an owner: at a fixed price ("sfp") or for bids. */
export const corporateTrips = slice(() =>
  from(60001, 300).map((id) => {
    const trip_type = id % 3 ? 'bidding' : 'sfp';
    return createTrip(id, 'P', {
      trip_category: 'corporate',
      trip_type,
      tripType: trip_type,
      status: 'bidding_on_going',
      request_status: 'bidding_on_going',
      shipper_type: 'corporate',
      company_id: 1 + (id % 4),
      company_name: ['আকিজ সিমেন্ট', 'প্রাণ ফুডস', 'বেঙ্গল প্লাস্টিক', 'সিটি গ্রুপ'][id % 4],
      company_common_name: ['akij', 'pran', 'bengal', 'city'][id % 4],
    });
  }),
);

/** Households that move, open for bids. */
export const houseShiftingTrips = slice(() =>
  from(40001, 200).map((id) =>
    createTrip(id, 'N', {
      trip_category: 'house_shifting',
      trip_type: 'bidding',
      status: 'bidding_on_going',
      request_status: 'bidding_on_going',
      shipper_type: 'house_shifting',
      house_type: 'family',
      bedroom_count: 1 + (id % 4),
    }),
  ),
);

const same = (id: unknown, other: unknown) => String(id) === String(other);

export const routes: Routes = {
  'POST saas/mobile/tripInfoShowBeforeTag': ({ body, world }) =>
    corporateTrips(world).filter(({ request_id }) => same(request_id, body.requestId)),

  'GET appApi/house-shifting/vendor/status': ({ owner }) => ({
    qv_status: 1000,
    is_shifting_enabled: Boolean(owner.inHouseShiftingPool),
  }),
  'POST appApi/house-shifting/trip/available/details': ({ body, world }) => ({
    qv_status: 1000,
    trip_detail: houseShiftingTrips(world).filter(({ request_id }) =>
      same(request_id, body.request_id),
    ),
  }),
};
