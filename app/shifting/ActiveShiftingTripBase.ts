import type { ApiResult } from '#/foundation/records';
import { ActiveDetailsBase, activeTripState, endOf } from '#/trips/ActiveDetailsBase';
import type { CancellationReasonRecord, TripEnd } from '#/trips/tripRecords';
import { HouseShiftingTripDetailsBase, shiftingState } from './HouseShiftingTripDetailsBase';

export const activeShiftingState = {
  ...shiftingState,
  ...activeTripState,

  // Why the trip is to be cancelled
  tripCancelModalVisibility: false,
  tripCancelReasonList: [] as CancellationReasonRecord[],
  selectedCancellationReason: '',
};

/** The base of the two screens on which the owner ends a household's trip. */
export abstract class ActiveShiftingTripBase extends HouseShiftingTripDetailsBase(
  ActiveDetailsBase<{}, typeof activeShiftingState>,
) {
  state = { ...activeShiftingState };
  crashReason = 'Crashed in Active Trip Details Page';
  protected endScenes = {
    finished: 'TripDetailsHouseShiftingFinish',
    cancelled: 'TripDetailsHouseShiftingCancel',
  } as const;

  protected async findEnd() {
    const { item } = this.state;
    const { request_id } = item;
    return endOf(
      item,
      await this.shifting.getFinishedOrCancelledTripDetails({ request_id }, { silent: true }),
    );
  }

  /** What the back end is told of the trip that is to end. */
  protected endRequest() {
    const { request_id, bid_id, owner_price: total_price } = this.state.item;
    return { request_id, bid_id, total_price, platform: 'app' as const };
  }
  protected answered(end: TripEnd, { qv_status, qv_message_bn, trip_status }: ApiResult) {
    this.endAnswered(end, qv_status, qv_message_bn, trip_status);
  }
  /** The screen of the end asks for the trip as it stands then. */
  protected endParameters() {
    return { sentFromTripActiveDetails: false };
  }
}
