import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Screen } from '#/base/Screen';
import type { AdditionalServiceRecord } from '#/components/services/AdditionalServices';
import { commonStyle } from '#/components/styles/commonStyle';
import type { StopLocationRecord } from '#/components/triproute/TripRoute';
import { RatingReviewService, type ReviewSuggestion } from '#/engagement/RatingReviewService';
import { analyticsAppCrash } from '#/foundation/analytics/AnalyticsHelpers';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { navigation, replaceRouterScence } from '#/foundation/navigation';
import { callCustomerCare } from '#/foundation/platformHelpers';
import type { ApiResult, TripRecord } from '#/foundation/records';
import { showAlert } from '#/platform/alert';
import { shareText } from '#/platform/share';
import { showToast } from '#/platform/toast';
import { DrawnOrCrashed } from './DrawnOrCrashed';
import { TripService } from './TripService';
import type {
  Flag,
  TripDetailsSceneParams,
  TripDetailsScreenState,
  TripRatingAnswer,
} from './tripDetailsState';
import { allDayRentName, splitAdditionalServices } from './tripLoading';
import type { AllDayRentOption, TripLookupType } from './tripRecords';

const lookupTypes: Record<string, TripLookupType> = {
  right_now: 'express',
  ScheduleFixedPrice: 'sfp',
};

/** What the views and dialogs of a trip are drawn from. */
export type TripDetailsScreen = TripDetailsBase<{}, {}>;

/**
 * The base of every screen that shows one trip, of whatever kind. Such a screen spreads
 * `tripDetailsState`, loads its trip, and draws it with the views of `tripViews` and `bidViews` and
 * the dialogs of `tripDialogs`, which call the hooks below.
 */
export abstract class TripDetailsBase<Props = {}, State = {}> extends Screen<
  TripDetailsSceneParams & Props,
  TripDetailsScreenState & State
> {
  /** the screen's own requests, reported under its name */
  abstract trips: TripService;
  private shared = new TripService(this, 'BaseComponentTripDetails');
  private reviews = new RatingReviewService(this, 'BaseComponentTripDetails');

  /** the page and its dialogs, apart from the standard ones */
  abstract renderPage(): ReactNode;
  /** what the crash report says when the page can't be drawn */
  abstract crashReason: string;
  private hasReportedCrash = false;

  // What a screen supplies when it draws the view or the dialog that asks for it
  onChangeBidAmount?(text: string): void;
  onPressConfirmBidButton?(updating?: boolean): void;
  onPressInfoOfCustomerBudget?(): void;
  onPressBidUpdateButton?(placedHere?: boolean): void;
  onPressBidRestrictButton?(): void;
  callPostNewBidFunction?(): void;
  updateBid?(): void;
  onPressOkayFromBidExpiredModal?(): void;
  tripAlreadyChanged?(): void;

  change(state: Partial<TripDetailsScreenState>, applied?: () => void) {
    this.setState(state as Pick<TripDetailsScreenState & State, keyof State>, applied);
  }

  showModal(flag: Flag) {
    this.change({ [flag]: true });
  }
  hideModal(flag: Flag) {
    this.change({ [flag]: false });
    // Whoever is banned from taking trips has no business here.
    if (flag === 'modalTripBanVisibility') this.after(200, () => this.leave());
  }
  hideLoadingModal() {
    this.change({ modalLoadingVisibility: false });
  }
  /** For a way out that comes late: by then the owner may have gone elsewhere. */
  protected leave() {
    if (this.isInFront()) navigation.pop();
  }

  // Loading

  getTripTypeForAdditionalSerivces({ trip_type, express_type }: TripRecord): TripLookupType {
    if (trip_type !== 'express') return 'bidding';
    return lookupTypes[express_type ?? ''] ?? 'all_day_price';
  }

  /** Asks for the trip's stops and services. */
  protected loadStopsAndServices(trip: TripRecord) {
    const query = {
      requestId: trip.request_id,
      tripType: this.getTripTypeForAdditionalSerivces(trip),
    };
    void this.trips.getStopLocationsAgainstTrip(query);
    void this.trips.getAdditionalServicesAgainstTrip(query);
  }
  /** Asks for the name of the rent, for a trip that is paid by the day. */
  protected loadAllDayRent({ all_day_price_option: option }: TripRecord) {
    if (option !== undefined && option !== null)
      void this.trips.getAllDayPriceOptionDetails(option);
  }
  /** What the owner gave this trip's shipper, and what others gave him. */
  protected loadShipperRating(reviews = this.reviews) {
    const { request_id, shipper_id } = this.props.item;
    void reviews.getSpecificTripRatings({
      request_id,
      user_type: 'shipper',
      user_details_id: shipper_id,
    });
  }

  responseOfStopLocationsAgainstTrip(stopLocationList: StopLocationRecord[]) {
    this.change({ stopLocationList });
  }
  responseOfAdditionalServicesAgainstTrip(services: AdditionalServiceRecord[]) {
    const { additionalServiceList, roundTripServiceRate } = splitAdditionalServices(services);
    this.change({ additionalServiceList, roundTripServiceRate });
  }
  responseOfAllDayPriceOptionDetails(options: AllDayRentOption[]) {
    this.change({ allDayTripRent: allDayRentName(options) });
  }
  responseOfGetSpecificTripRatings(answer: TripRatingAnswer) {
    this.change({
      tripRating: Number(answer.trip_rating) || 0,
      shipperRatingDetailsWithTripRatingAndReview: answer,
    });
  }

  // Ways out

  onPressMenuBarBackIcon() {
    const { sentAfterDriverUpdate, fromprevtranscaction, sentFromTripActiveDetails } = this.props;
    if (sentAfterDriverUpdate && !fromprevtranscaction) {
      navigation.pop();
      // The scene below shows the old truck until it is built anew.
      setTimeout(() => navigation.refresh({ key: Math.random() }), 1);
    } else if (sentFromTripActiveDetails) navigation.push('HomeActiveTrips');
    else this.goBack();
  }
  /** A bid that Home and the board have not heard of has them built anew. */
  protected goBack() {
    if (!globalState.needrefreshbidforpush) navigation.pop();
    else {
      globalState.needrefreshbidforpush = 0;
      navigation.reset('ScreenRoute');
    }
  }
  menuBarRightIconPress() {
    callCustomerCare();
  }
  goToBalance() {
    this.change({ notEnoughBalance: false });
    replaceRouterScence('PaymentHistoryQv');
  }
  closeOwnerBanModal() {
    this.change({ modalUserBanVisibility: false });
    this.after(500, () => navigation.reset('ScreenRoute'));
  }
  alreadycancelled() {
    navigation.reset('ScreenRoute');
  }
  closeBidConfirmationModal() {
    this.change({ openBidConfirmationModal: false, disableOpacityChange: 'false' });
  }

  /** The truck chooser's. */
  selectOption(option: string) {
    this.change({ option });
    showToast(i18n('Truck_No_selected_toast') + option + i18n('Truck_selected_toast'));
  }

  // Sharing the trip

  getLinkShareApi() {
    const { trip_category, trip_type, order_id, request_id } = this.state.item;
    this.change({ modalLoadingVisibility: true });
    const id = trip_category === 'saas' ? order_id : request_id;
    void this.shared.getEncryptedTripLink(id, trip_type, trip_category);
  }
  responseOfEncryptedTripLink({ trip_link }: { trip_link?: string }) {
    this.hideLoadingModal();
    void this.openShareModal(trip_link ?? '');
  }
  async openShareModal(text: string) {
    await shareText(text).catch(() => showAlert(i18n('Failed_Process_Text')));
  }

  // Rating the shipper

  onPressGiveRating() {
    this.showModal('reviewModalVisibility');
  }
  handleClose() {
    this.hideModal('reviewModalVisibility');
  }
  handleSubmitFeedback(rating: number, review_text: string, suggestions: ReviewSuggestion[]) {
    return this.reviews.postRatingAndReview({
      request_id: String(this.state.item.request_id_to_show),
      user_details_id: this.props.item.shipper_id,
      rating,
      review_text,
      platform: 'app',
      review_suggestion_ids: suggestions.map(({ id }) => id),
    });
  }
  responseOfPostRatingAndReview({ qv_status }: ApiResult) {
    this.showingToast(
      Number(qv_status) === 1001
        ? 'ট্রিপটি ক্যান্সেল হওয়ায় রিভিউ দেওয়া সম্ভব নয়'
        : 'আপনার ফিডব্যাক গ্রহণ করা হয়েছে',
    );
    this.loadShipperRating();
    this.hideModal('reviewModalVisibility');
  }
  /** Once the sheet that stood over it is on its way out. */
  showingToast(text: string) {
    this.after(250, () => showToast(text));
  }

  private reportCrash = (error: Error) => {
    if (this.hasReportedCrash) return;
    this.hasReportedCrash = true;
    analyticsAppCrash(this.crashReason, `error : ${error.message}`);
  };

  render() {
    return (
      <View style={commonStyle.pageView}>
        <DrawnOrCrashed
          draw={() => this.renderPage()}
          onCrash={this.reportCrash}
          trip={this.state.item}
        />
        {this.renderStandardDialogs()}
      </View>
    );
  }
}
