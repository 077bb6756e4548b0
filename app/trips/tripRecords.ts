import type { Id } from '#/foundation/records';

/** One of the owner's bids, as the lists of all his bids hold it. */
export interface OwnerBidRecord {
  request_id?: Id;
  bid_id?: Id;
  truck_id?: Id;
  truck_no?: string;
  bid_status?: string;
  /** that of a bid on a company's trip, and that of a vendor's */
  saas_bid_status?: string;
  order_bid_status?: string;
  /** what the owner asks for himself */
  rate_without_commission?: Id;
  /** the same with the service charge, as the customer sees it */
  owner_rate?: Id;

  /** what he asks for a company's trip */
  bid_price?: Id;

  // A vendor's, on an order for several trucks
  order_id?: Id;
  bid_per_truck?: Id;
  truck_count?: Id;
  total_bid_price?: Id;
  /** how many of them the customer has taken */
  accepted_trucks_count?: Id;
}

/** A truck of the owner's that fits a trip. */
export interface TripTruckOption {
  truck_id?: Id;
  truck_no?: string;
}

export interface BidPositionInfo {
  total_bid_count?: number;
  owner_bid_position?: number;
  bid_update_count?: number;
  bid_expired?: boolean;
  bid_expire_modal_shown?: boolean;
}

/** What the company takes of a bid. */
export interface CommissionQuote {
  CommissionAmount: Id;
  /** what the owner asks for himself */
  actualBidRate: Id;
  /** both, as the customer sees it */
  totalBidRate: Id;
}

export interface CancellationReasonRecord {
  id?: Id;
  reason_message_in_bangla?: string;
}

export interface AllDayRentOption {
  rent_option_name_bng?: string;
}

/** What trips are looked up by, beside their id. */
export type TripLookupType = 'express' | 'sfp' | 'all_day_price' | 'bidding';

export interface MarketplaceBidRequest {
  truckId?: Id;
  requestId?: Id;
  bidAmountWithoutCommission: number;
  totalCommission: number;
  bidAmountWithCommission: number;
  is_credit_trip?: Id;
  /** of the bid that is changed */
  bidId?: Id;
  truckNo?: string;
}

export interface TripCancelRequest {
  bidId?: Id;
  requestId?: Id;
  cancellationReason: string;
  /** left out when the reason stands in no list */
  cancellationReasonId?: Id;
}

export interface ExpressFinishRequest {
  bid_id?: Id;
  request_id?: Id;
  truck_id?: Id;
  is_credit_trip?: Id;
}

export interface BiddingFinishRequest {
  bidId?: Id;
  is_credit_trip?: Id;
}

/** How a trip that the owner had can end. */
export type TripEnd = 'finished' | 'cancelled';

/** How a bid stands whose trip came to nothing for its owner; the trip itself may go on without him. */
export const neverCarried = ['cancel', 'bidding_accept_timeout', 'bidding_on_going'];

/** By how his bid or booking stands; nothing where that doesn't say that the trip is over. */
export const endByState = (state = ''): TripEnd | undefined => {
  if (state === 'finished') return 'finished';
  return neverCarried.includes(state) ? 'cancelled' : undefined;
};

/** A change of a trip's state for the back office's log. */
export interface AdminPanelLogEntry {
  requestId?: Id;
  bidId?: Id;
  truckId?: Id;
  tripType: string;
  status: string;
  requestPrefix: 'M' | 'P';
}
