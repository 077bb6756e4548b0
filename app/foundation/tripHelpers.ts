import { AnalyticsService } from './analytics/AnalyticsService';
import { ApiClient } from './api/ApiClient';
import { isDateExpired } from './dates';
import { currentOwner, profileVerification } from './owner';
import type { Id, TripRecord } from './records';

/** Owners whose time to prove who they are has run out take no trips. */
export const isTripBannedForProfileVerification = (): boolean =>
  profileVerification() === 'unverified' &&
  isDateExpired(currentOwner()?.profile_verification_end_date);

/** Notes that the owner called a trip's shipper; the dialler is open already. */
export const callShipper = (phone: unknown, requestId: Id | undefined, tripType?: string): void => {
  const call = {
    user_type: 'owner',
    call_to: String(phone ?? ''),
    request_id: requestId,
    status: tripType === 'express' ? 'express' : 'schedule',
  };
  const report = (stage: string) =>
    AnalyticsService.Analytics('ModalPriceRangeTrip', 'call shipper', stage, call);
  report('try');
  ApiClient.qvPostFunctionNode('ownerFbEventCall', call)
    .then((response) => response.json())
    .then(
      () => report('success'),
      () => report('fail'),
    );
};

/** Of the owner's several bids on one trip, the one in that state. */
const rowWithStatus = (rows: TripRecord[], status: string): TripRecord => {
  const row = rows.length > 1 ? rows.find(({ bid_status }) => bid_status === status) : rows[0];
  return { ...row };
};
export const getTripDetailsFinished = (rows: TripRecord[]) => rowWithStatus(rows, 'finished');
export const getTripDetailsCancelled = (rows: TripRecord[]) => rowWithStatus(rows, 'cancel');

/** Trip cards ask here whether a trip is new to the owner; none is. */
export const userclickedbiddingtrip = async (_requestId: Id): Promise<void> => {};
