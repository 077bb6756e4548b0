import type { Id } from '#/foundation/records';

// What the back end says and is told of households and offices that move. A record may lack any field.

export interface ShiftingProductOption {
  option_label_bng?: string;
  /** whether it applies */
  value?: boolean | number;
}

export interface ShiftingProductItem {
  label_bng?: string;
  /** how many pieces */
  value?: Id;
  options?: ShiftingProductOption[] | null;
}

/** What is to be moved, and how it gets out of one house and into the other. */
export interface ShiftingProductDetails {
  shifting_information?: {
    floor_information?: { load_floor?: { value?: Id }; unload_floor?: { value?: Id } };
    /** whether a truck gets as far as the house; `details` says more where it doesn't */
    easy_access_for_truck_arrival?: { value?: boolean | number };
    details?: { value?: string | null };
    /** in minutes */
    distance_from_main_road?: { label_bng?: string; value?: Id | null };
  };
  furniture?: ShiftingProductItem[];
  electronics?: ShiftingProductItem[];
  other_items?: ShiftingProductItem[];
  packaging_items?: ShiftingProductItem[];
}

export interface HouseShiftingBidPosition {
  total_bid_count?: number;
  owner_bid_position?: number;
  /** how many times the owner has changed his bid */
  bid_update_count?: number;
}

/** What the company takes of a bid, and what the customer sees. */
export interface HouseShiftingQuote {
  commission_amount: Id;
  total_amount: Id;
}

export interface HouseShiftingBidRequest {
  request_id?: Id;
  /** what the owner asks for himself */
  bidding_amount: string;
  commission: Id;
  total: Id;
  owner_id: Id | null;
  phone?: string;
  owner_name?: string;
  platform: 'app';
}

export interface HouseShiftingBidChange {
  bid_id?: Id;
  bid_amount: string;
  bid_amount_with_commission: Id;
  platform: 'app';
}

interface TripChange {
  request_id?: Id;
  bid_id?: Id;
  /** what the owner gets for the trip */
  total_price?: Id;
  platform: 'app';
}
export type HouseShiftingFinishRequest = TripChange;
export interface HouseShiftingCancelRequest extends TripChange {
  cancellation_reason: string;
  /** left out when the reason stands in no list */
  cancellation_id?: Id;
  cancelled_by: 'owner';
}
