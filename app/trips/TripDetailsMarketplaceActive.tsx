import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { PressArea } from '#/components/buttons/PressArea';
import { CancelLogoNew, FinishLogo, PhoneWhite } from '#/components/icons/Icons';
import { ModalTripFinish } from '#/components/modals/TripDialogs';
import { Settings } from '#/components/theme/Settings';
import { TextPrimary } from '#/components/typography/Typography';
import { RatingReviewService } from '#/engagement/RatingReviewService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { openDialPadFuntion } from '#/foundation/platformHelpers';
import { type ApiResult, type Id, isSuccess, type TripRecord } from '#/foundation/records';
import { callShipper } from '#/foundation/tripHelpers';
import { AppEventBus } from '#/platform/AppEventBus';
import { CustomNativeModule } from '#/platform/nativeCompanion';
import { InvoiceButton } from './fareViews';
import { MarketplaceTripDetailsBase } from './MarketplaceTripDetailsBase';
import { OwnerDetailsService } from './OwnerDetailsService';
import { otherReasons, TripCancelReasonModal } from './TripCancelReasonModal';
import { TripService } from './TripService';
import { tripDetailsState } from './tripDetailsState';
import { renderModalTripStatusCheck } from './tripDialogs';
import type { CancellationReasonRecord, TripCancelRequest } from './tripRecords';
import {
  renderDateTimeAndTruckNo,
  renderLocationDetailsWhileActive,
  renderShipperProfileDetails,
} from './tripViews';

interface Props {
  /** of a trip that was taken a moment ago, to be looked up among the owner's trips */
  bid_id?: Id;
  all_day_price_option?: Id | null;
  sentFromNotifications?: boolean | number;
  /** takes the trip out of the list that it was opened from */
  getActiveTripList?: (trip: TripRecord) => void;
}

const ownState = {
  tripFinishModalVisibility: false,
  tripCancellationReasonModal: false,
  selectedCancellationReason: '',
  expressTripCancellationsReason: [] as CancellationReasonRecord[],
  biddingTripCancellationsReason: [] as CancellationReasonRecord[],
  /** what has become of the trip without this screen */
  tripStatus: '',
};

const alreadyChanged = ['2010', '6202'];

/** A trip under way: the owner reaches the people concerned, and finishes or cancels it. */
export class TripDetailsMarketplaceActive extends MarketplaceTripDetailsBase<
  Props,
  typeof ownState
> {
  state = { ...tripDetailsState, ...ownState };
  crashReason = 'Crashed in Active Trip Details Page';
  trips = new TripService(this, 'TripDetailsMarketplaceActive');
  private owner = new OwnerDetailsService(this, 'TripDetailsMarketplaceActive');
  private ratings = new RatingReviewService(this, 'TripDetailsMarketplaceActive');

  componentDidMount() {
    const { item, bid_id, all_day_price_option, sentFromNotifications } = this.props;
    void this.owner.getOwnerInformation();
    void this.trips.getCancellationReasonListForExpressTrip();
    void this.trips.getCancellationReasonListForBiddingTrip();
    this.loadShipperRating(this.ratings);
    if (sentFromNotifications) this.showTrip(item);
    else if (bid_id) {
      this.loadAllDayRent({ all_day_price_option });
      void this.trips.getOwnerExpressActiveTripList();
    } else {
      this.loadAllDayRent(item);
      this.showTrip(item);
    }
    FB_EVENT('Enter Active Trip Page');
  }

  // Loading

  private missing = new Set(['trip', 'reasons']);
  private arrived(piece: string) {
    // Only once: later the wait is for the end of the trip.
    if (this.missing.delete(piece) && !this.missing.size) {
      this.after(500, () => this.hideLoadingModal());
    }
  }

  protected showTrip(item: TripRecord) {
    super.showTrip(item);
    this.arrived('trip');
  }
  responseOfOwnerActiveExpressTripList(trips: unknown) {
    const { bid_id } = this.props;
    const trip = Array.isArray(trips) && trips.find((one) => String(one.bid_id) === String(bid_id));
    if (trip) this.showTrip(trip);
    else this.checkErrorNetOrApi();
  }
  responseOfCancellationReasonListForExpressTrip(reasons: CancellationReasonRecord[]) {
    this.setState({ expressTripCancellationsReason: reasons });
    this.arrived('reasons');
  }
  responseOfCancellationReasonListForBiddingTrip(reasons: CancellationReasonRecord[]) {
    this.setState({ biddingTripCancellationsReason: reasons });
    this.arrived('reasons');
  }

  // Cancelling and finishing

  private cancellationReasons() {
    const { item, expressTripCancellationsReason, biddingTripCancellationsReason } = this.state;
    return item.tripType === 'bidding'
      ? biddingTripCancellationsReason
      : expressTripCancellationsReason;
  }
  private cancelRequest(bidId: Id, reason: string): TripCancelRequest {
    const isOwn = reason.startsWith(`${otherReasons}/`);
    const chosen = isOwn ? otherReasons : reason;
    return {
      bidId,
      requestId: this.state.item.request_id,
      cancellationReason: isOwn ? reason.slice(otherReasons.length + 1) : reason,
      cancellationReasonId: this.cancellationReasons().find(
        ({ reason_message_in_bangla }) => reason_message_in_bangla === chosen,
      )?.id,
    };
  }

  /** What every request that ends the trip begins with. */
  private wait(trip: TripRecord, event: string) {
    this.showModalLoading();
    this.findOut = () => this.trips.getFinishedOrCancelledTripDetails(trip, { silent: true });
    FB_EVENT(event);
  }
  callCancelExpressTrip(bidId: Id, reason: string, trip: TripRecord) {
    this.wait(trip, 'Press Express Cancel Button');
    void this.trips.cancelExpressTrip(this.cancelRequest(bidId, reason), trip);
  }
  callCancelBiddingTrip(bidId: Id, reason: string, trip: TripRecord) {
    this.wait(trip, 'Press Bidding Cancel Button');
    void this.trips.cancelBiddingTrip(this.cancelRequest(bidId, reason), trip);
  }
  callFinishExpressTrip(bid_id: Id, request_id: Id, truck_id: Id, trip: TripRecord) {
    const { is_credit_trip } = trip;
    this.wait(trip, 'Press Express Finish Button');
    void this.trips.finishExpressTrip({ bid_id, request_id, truck_id, is_credit_trip }, trip);
  }
  callFinishBiddingTrip(bidId: Id, trip: TripRecord) {
    const { is_credit_trip } = trip;
    this.wait(trip, 'Press Bidding Finish Button');
    void this.trips.finishBiddingTrip({ bidId, is_credit_trip }, trip);
  }

  reponseOfCancelExpressTrip(answer: ApiResult | null) {
    if (this.checkFinishCancelState(answer)) this.cancelled();
  }
  responseOfCancelBiddingTrip(answer: ApiResult | null) {
    if (this.checkFinishCancelState(answer)) this.cancelled();
  }
  responseOfFinishExpressTrip(answer: ApiResult | null) {
    if (this.checkFinishCancelState(answer)) this.finished();
  }
  responseOfFinishBiddingTrip(answer: ApiResult | null) {
    if (this.checkFinishCancelState(answer)) this.finished();
  }
  /** The answer to a request that was lost: one record for each bid of the owner's on the trip. */
  responseOfFinishedTripDetails(trips: TripRecord[]) {
    const { bid_id } = this.state.item;
    const trip = trips.find((one) => String(one.bid_id) === String(bid_id));
    if (trip?.bid_status === 'finished') this.finished();
    else if (trip?.bid_status === 'cancel') this.cancelled();
    else this.isUndone = true;
  }

  private checkFinishCancelState(answer: ApiResult | null) {
    if (isSuccess(answer?.qv_status)) return true;
    if (alreadyChanged.includes(String(answer?.qv_status))) {
      this.findOut = undefined;
      this.setState({ tripStatus: answer?.trip_status });
      const cancelModalMessage = answer?.message ?? '';
      this.change({ modalLoadingVisibility: false, cancelled: true, cancelModalMessage });
    } else void this.settle();
    return false;
  }
  private finished() {
    const { cancel_by_whom, trip_price } = this.state.item;
    const kind = cancel_by_whom ? 'Express' : 'Bidding';
    this.redirectToFinishedDetailsPage();
    FB_EVENT(`Successfully Finish ${kind} Trip`);
    CustomNativeModule.PurchaseEventFb(
      cancel_by_whom ? 'Express Finish' : 'Express Bidding',
      String(trip_price ?? ''),
    );
  }
  private cancelled() {
    this.redirectToCancelledDetailsPage();
    FB_EVENT('Successfully cancels active trip');
  }

  tripAlreadyChanged() {
    this.hideModal('cancelled');
    if (this.state.tripStatus === 'finished') this.redirectToFinishedDetailsPage();
    else {
      FB_EVENT('Cancels from the admin panel');
      this.redirectToCancelledDetailsPage();
    }
  }

  private redirectToFinishedDetailsPage() {
    this.leaveFor('TripDetailsMarketplaceFinished', { hasAdditionalService: this.serviceCount() });
  }
  private redirectToCancelledDetailsPage() {
    this.leaveFor('TripDetailsMarketplaceCancelled');
  }
  private leaveFor(scene: string, parameters = {}) {
    const { item, getActiveTripList } = this.props;
    this.findOut = undefined;
    if (getActiveTripList) getActiveTripList(item);
    else AppEventBus.emit('updateActiveTripList');
    this.leadOn(scene, {
      item: this.state.item,
      sentFromTripActiveDetails: true,
      ...parameters,
    });
  }

  // Dialogs and the phone

  onPressCancelTrip() {
    FB_EVENT('Attempt to cancel active trip');
    this.setState({ tripCancellationReasonModal: true });
  }
  onPressFinishTrip() {
    this.setState({ tripFinishModalVisibility: true });
  }
  closeModalTripFinish() {
    this.setState({ tripFinishModalVisibility: false });
  }
  closeCancellationReasonModal() {
    this.setState({ tripCancellationReasonModal: false, selectedCancellationReason: '' });
  }

  pressCallButton() {
    const { shipper_phone, request_id, tripType, trip_type } = this.state.item;
    openDialPadFuntion(shipper_phone);
    FB_EVENT('Press Call Button From Active Page');
    callShipper(shipper_phone, request_id, tripType ?? trip_type);
  }

  // Drawing

  private renderAction(icon: ReactNode, title: string, onPress: () => void) {
    return (
      <PressArea onPress={onPress} style={styles.action}>
        {icon}
        <TextPrimary textTitle={title} textStyle={styles.actionText} />
      </PressArea>
    );
  }

  protected renderDetails() {
    const { item } = this.state;
    return (
      <>
        <View style={styles.actions}>
          {this.renderAction(
            <CancelLogoNew width={30} height={30} />,
            i18n('Cancel_the_trip'),
            () => this.onPressCancelTrip(),
          )}
          <View style={styles.shipper}>{renderShipperProfileDetails(this)}</View>
          {this.renderAction(<FinishLogo width={30} height={30} />, i18n('Complete_Trip'), () =>
            this.onPressFinishTrip(),
          )}
        </View>
        {renderDateTimeAndTruckNo(this, true)}
        {this.renderTrip('BADGE_ACTIVE', renderLocationDetailsWhileActive)}
        {this.renderFares(item.tripType, item.trip_category)}
        <InvoiceButton trip={item} />
      </>
    );
  }

  protected renderFooter() {
    return (
      <View>
        {this.renderFareBar()}
        <View style={styles.call}>
          <ButtonLargePrimary
            buttonTitle={i18n('Call_Customer')}
            onPressIn={() => this.pressCallButton()}
            iconSource={<PhoneWhite />}
          />
        </View>
      </View>
    );
  }

  protected renderDialogs() {
    const { item, tripFinishModalVisibility } = this.state;
    const { tripCancellationReasonModal, selectedCancellationReason } = this.state;
    return (
      <>
        <ModalTripFinish
          tripFinishModalVisibility={tripFinishModalVisibility}
          closeModalTripFinish={() => this.closeModalTripFinish()}
          tripDetails={item}
          finishtripexpress={(...given) => this.callFinishExpressTrip(...given)}
          finishtripbidding={(...given) => this.callFinishBiddingTrip(...given)}
        />
        <TripCancelReasonModal
          modalTripCancellationVisibility={tripCancellationReasonModal}
          tripCancellationReason={this.cancellationReasons().flatMap(
            ({ reason_message_in_bangla }) => reason_message_in_bangla || [],
          )}
          selected={selectedCancellationReason}
          selectoption={(reason) => this.setState({ selectedCancellationReason: reason })}
          closeModalTripCanellationReason={() => this.closeCancellationReasonModal()}
          tripDetails={item}
          cancelExpressTrip={(bidId, _requestId, _truckId, reason, trip) =>
            this.callCancelExpressTrip(bidId, reason, trip)
          }
          cancelBiddingTrip={(...given) => this.callCancelBiddingTrip(...given)}
        />
        {renderModalTripStatusCheck(this)}
      </>
    );
  }
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  action: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center', gap: 4 },
  actionText: { textAlign: 'center', color: Settings.colorBlack },
  shipper: { flex: 2 },
  call: { paddingVertical: 12 },
});
