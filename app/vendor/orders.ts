import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { currentOwner, ownerId } from '#/foundation/owner';
import type { ApiResult, Id, TripRecord } from '#/foundation/records';
import type { OwnerBidRecord } from '#/trips/tripRecords';
import type { VendorBidRequest, VendorBidUpdateRequest } from './vendorRecords';

/** Otherwise the order has its price, and whoever takes trucks of it has them. */
export const isBidding = ({ trip_type }: TripRecord) => trip_type === 'bidding';

/** How many trucks an order still needs; not a number where it doesn't say. */
export const needOf = ({ remaining_trip_count }: TripRecord | ApiResult) =>
  Number.parseInt(String(remaining_trip_count), 10);

export const trucks = (count: Id) => `${getNumbersFromString(count)}${i18n('S')}`;

/** A vendor's offer, as the back end will keep it. */
export interface SentBid {
  bid_per_truck: Id;
  truck_count: number;
  total_bid_price: number;
}

export const newBid = (order: TripRecord, bid: SentBid): VendorBidRequest => ({
  order_id: order.order_id,
  user_details_id: ownerId(),
  bid_per_truck: Number(bid.bid_per_truck),
  truck_count: bid.truck_count,
  total_bid_amount: bid.total_bid_price,
  trip_category: order.trip_category,
  trip_type: order.trip_type,
  vendor_name: currentOwner()?.name,
  created_from: 'app',
});

export const bidChange = (order: TripRecord, bid: SentBid): VendorBidUpdateRequest => ({
  order_id: order.order_id,
  vendor_id: ownerId(),
  vendor_phone: currentOwner()?.phone,
  bid_per_truck: bid.bid_per_truck,
  number_of_truck: bid.truck_count,
  total_price: bid.total_bid_price,
  is_price_updated: 1,
});
/** What a change names: the amount as it was typed, or as it came when only the trucks are others. */
export const heldAmount = ({ bid_per_truck = '' }: OwnerBidRecord, typed: string): Id =>
  String(bid_per_truck) === typed ? bid_per_truck : typed;
