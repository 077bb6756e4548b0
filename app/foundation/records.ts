// What the back end sends, as far as the application reads it. A record may lack any field.

export type Id = number | string;

export interface ApiResult {
  qv_status?: number | string;
  qv_message?: string;
  qv_message_bn?: string;
  qv_message_bng?: string;
  error_code?: string;
  [field: string]: any;
}

export interface AuthTokenResponse {
  accessToken?: string;
  refreshToken?: string;
  userDetailsId?: Id;
  userId?: Id;
  userid?: Id;
  expressCapability?: any;
  phoneNo?: string;
  /** "USER" while the owner has no profile yet */
  username?: string;
  /** a social account that belongs to nobody yet */
  firstTimeUser?: boolean;
  /** 0 while the number of a social account is still to be proven with a code */
  isSocialIdOtpVerified?: number | string;
}

export interface UserInformation {
  user_id: Id;
  user_details_id: Id;
  name?: string;
  phone?: string;
  user_photo?: string;
  user_type_category?: string;
  profile_verification_status?: string;
  profile_verification_end_date?: string;
  profile_verify_from?: string;
  is_trip_banned?: boolean | number | string;
  user_rating?: number | string;
  balance?: number | string;
  expressCapability?: any;
  driving_license_documents_status?: string;
  /** 1 while the withdrawal PIN is still to be set */
  mfsSetPin?: number | string;
  mfsBanStatus?: string;
  bkash_phone?: string;
  latest_app_version?: string;
  [field: string]: any;
}

export interface OwnerTruckRecord {
  truck_no?: string;
  /** tons × 1000 + feet */
  truck_categrory?: number | string;
  shape?: string;
  verified?: string;
  [field: string]: any;
}

/** A trip of any kind, as the trip services return it. */
export interface TripRecord {
  request_id?: Id;
  request_id_to_show?: Id;
  trip_category?: string;
  trip_type?: string;
  tripType?: string;
  tt_category?: number | string;
  tt_open_cover?: string;
  pick_time?: string;
  bid_status?: string;
  status?: string;
  cancel_by_whom?: string | null;
  /** the owner who answers to the company for the trip */
  responsible_person_id?: Id;
  responsible_person_name?: string;
  responsible_person_phone?: string;
  driver_username?: string | null;
  driver_phone?: string | null;
  [field: string]: any;
}

export interface Position {
  coords: { latitude: number; longitude: number; accuracy?: number | null };
  timestamp?: number;
}

export interface ProductServiceItem {
  productType: string;
  title?: string;
  icon?: string;
  url?: string | null;
  [field: string]: any;
}

export interface GpsTruckRecord {
  [field: string]: any;
}

/** The back end's "done", which comes as a number or as its text. */
export const isSuccess = (status: unknown) => status === 1000 || status === '1000';
