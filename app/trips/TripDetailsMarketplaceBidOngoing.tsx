import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { CardMessage } from '#/components/cards/GeneralCards';
import { InfoIcon, WarningRed } from '#/components/icons/Icons';
import type { AdditionalServiceRecord } from '#/components/services/AdditionalServices';
import { Settings } from '#/components/theme/Settings';
import type { StopLocationRecord } from '#/components/triproute/TripRoute';
import { RatingReviewService } from '#/engagement/RatingReviewService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { westernDigits } from '#/foundation/bengaliDigits';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getOnlyDigit } from '#/foundation/numbers';
import type { ApiResult, TripRecord } from '#/foundation/records';
import { isInternetReachable } from '#/platform/network';
import {
  bidUpdateView,
  renderBidCountView,
  renderBidEditSection,
  renderBidInfoIconView,
  renderTimeAndTruckSelectionView,
} from './bidViews';
import { offers } from './offers';
import { isDone, isTripBanned, showRefusal } from './refusals';
import { TripDetailsBase } from './TripDetailsBase';
import { TripService } from './TripService';
import { tripDetailsState } from './tripDetailsState';
import {
  renderBidExpirationModal,
  renderModalBidPosition,
  renderModalConfirmBidWithCommission,
  renderModalCustomerBudget,
  renderModalNotEnoughBalanceToTakeTrip,
  renderModalSelectTruck,
  renderModalTripBan,
  renderModalTripIsNotAvailableForBidding,
  renderModalTripIsNotAvailableForYou,
  renderModalTripRestriction,
  renderModalUserBan,
} from './tripDialogs';
import { splitAdditionalServices } from './tripLoading';
import type {
  BidPositionInfo,
  CommissionQuote,
  MarketplaceBidRequest,
  OwnerBidRecord,
  TripTruckOption,
} from './tripRecords';
import {
  renderAdditionalServiceListForTrip,
  renderLocationDetails,
  renderMenuBar,
  renderMenubarWhileLoadingData,
  renderRoundTripView,
  renderShipperRatingAndReviewWithTotalTripsCount,
  renderTripProductDetails,
  renderTripStatusBadge,
  renderTruckDetails,
} from './tripViews';

interface Props {
  /** opened from the board, whose record of the trip may be an old one */
  fromListPage?: boolean | number;
  /** opened from a notification, which knows nothing of the owner's bid */
  camefrompush?: boolean;
  updateOwnerBidsOfHomeAllTrips?: () => void;
}

const ownState = {
  /** the trip is not for this owner */
  dirverBanned: false,
  /** the bid that a change is meant for */
  updateBidData: {} as OwnerBidRecord,
  /** the customer let the bid run out */
  bidExired: false,
  bidExpiredModalHaveSeen: true,
};

/** A marketplace trip that is open for bids: the owner makes his offer and changes it. */
export class TripDetailsMarketplaceBidOngoing extends TripDetailsBase<Props, typeof ownState> {
  state = { ...tripDetailsState, ...ownState };
  crashReason = 'To Bid,Bidding Trip Details(from TripBoard)';
  trips = new TripService(this, 'TripDetailsMarketplaceBidOngoing');
  private ratings = new RatingReviewService(this, 'TripDetailsMarketplaceBidOngoing');

  /** What has to be known before a bid can be sent, and the press that waits for it. */
  private missing = new Set(['stops', 'trucks', 'charge']);
  private waitingPress?: () => void;

  componentDidMount() {
    FB_EVENT('Enter Bidding Details Page');
    this.listen('tripUpdateInfo', (update) => {
      if (update?.intent === 'tripUpdateInfo' && this.isThisTrip(update)) this.reloadBids();
    });
    const { fromListPage, item } = this.props;
    if (fromListPage) void this.trips.getBiddingTripDetails({ request_id: item.request_id });
    else this.start(item);
  }

  protected isThisTrip({ intent_id }: { intent_id?: unknown }) {
    return Number(intent_id) === Number(this.props.item.request_id);
  }

  // Loading

  responseOfBiddingTripDetails([item]: TripRecord[]) {
    if (item) this.start(item, Number(item.ban) === 1);
    else this.change({ modalLoadingVisibility: false, cancelled: true });
  }
  private start(item: TripRecord, dirverBanned = false) {
    const offer = offers.get(item);
    if (item.shipper_type === 'sme_signed') this.missing.delete('charge');
    this.setState({ item, dirverBanned }, () => {
      if (offer) this.onChangeBidAmount(offer);
      this.introduce(item);
      this.loadMissing();
      const { camefrompush } = this.props;
      if (camefrompush) void this.trips.checkIfBidAlreadyPlaced(item);
      else this.change({ loadingForPushNotification: false });
      void this.trips.bidCountAndPositionWithAdditionalInfo({ request_id: item.request_id });
    });
  }

  /** What only concerns the showing of the trip. */
  protected introduce(_trip: TripRecord) {
    this.loadShipperRating(this.ratings);
  }

  private loadMissing() {
    const { item } = this.state;
    const query = { requestId: item.request_id, tripType: 'bidding' };
    if (this.missing.has('stops')) void this.trips.getStopLocationsAgainstTrip(query);
    if (this.missing.has('trucks')) {
      void this.trips.getAdditionalServicesAgainstTrip(query, { silent: false });
    }
    if (this.missing.has('charge')) void this.trips.checkIfServiceChargeApplicable(item);
  }
  private arrived(piece: string) {
    this.missing.delete(piece);
    if (this.missing.size) return;
    const press = this.waitingPress;
    this.waitingPress = undefined;
    press?.();
  }

  responseOfStopLocationsAgainstTrip(stopLocationList: StopLocationRecord[]) {
    this.setState({ stopLocationList }, () => this.arrived('stops'));
  }
  responseOfAdditionalServicesAgainstTrip(services: AdditionalServiceRecord[]) {
    super.responseOfAdditionalServicesAgainstTrip(services);
    const request_id = String(this.state.item.request_id);
    const { heavyGoods } = splitAdditionalServices(services);
    void this.trips.getTruckListApplicableForBiddingTrip({ request_id, heavyGoods });
  }
  responseOfTruckListApplicableForBiddingTrip(matchedTruckList: TripTruckOption[]) {
    const chosen = matchedTruckList.find(({ truck_no }) => truck_no === this.state.option);
    const option = (chosen ?? matchedTruckList[0])?.truck_no ?? '';
    this.setState({ matchedTruckList, option, truckLoaded: false }, () => this.arrived('trucks'));
  }
  responseOfCheckIfServiceChargeApplicable(quote: CommissionQuote | null) {
    const hasCommission = Number(quote?.CommissionAmount) || 0;
    this.setState({ hasCommission }, () => this.arrived('charge'));
  }

  private reloadBids() {
    const { item } = this.state;
    void this.trips.checkIfBidAlreadyPlaced(item, true, true);
    void this.trips.bidCountAndPositionWithAdditionalInfo(
      { request_id: item.request_id },
      { silent: true },
    );
  }
  responseOfBidCountAndPositionWithAdditionalInfo(info: BidPositionInfo | null) {
    const hasSeenExpiry = !!info?.bid_expire_modal_shown;
    this.setState({
      bidsCount: info?.total_bid_count ?? 0,
      ownerBidPosition: info?.owner_bid_position ?? 0,
      bidUpdateCount: Number(info?.bid_update_count) || 0,
      bidExired: !!info?.bid_expired,
      bidExpiredModalHaveSeen: hasSeenExpiry,
      bidExpirationModalVisibility: !hasSeenExpiry,
      loadingBidCount: false,
    });
    this.after(500, () => this.hideLoadingModal());
  }
  responseOfCheckIfBidAlreadyPlaced(trip: TripRecord, updated = false, bids: OwnerBidRecord[]) {
    const bid =
      Array.isArray(bids) &&
      bids.find(({ request_id }) => String(request_id) === String(trip.request_id));
    if (bid) {
      this.setState({
        // What he is typing right now is worth more than what he asked before.
        bidAmount: offers.get(trip) ?? String(bid.rate_without_commission ?? ''),
        bidRightNow: 1,
        totalBidRate: bid.owner_rate ?? 0,
        ownerHasUpdated: updated,
        updateBidData: bid,
      });
    }
    this.change({ loadingForPushNotification: false });
  }

  /**
   * The dialog closes, and the offer stays where it was typed. Only a page that could not be shown
   * is left.
   */
  tryAgainAfterErrorOccurence = async () => {
    this.waitingPress = undefined;
    this.change({ disableOpacityChange: 'false' });
    if (this.state.loadingBidCount) {
      this.hideStandardDialogs(navigation.pop);
      return;
    }
    this.hideStandardDialogs();
    if (!(await isInternetReachable())) return;
    this.loadMissing();
    // An answer may have got lost on its way back, and the bid stands all the same.
    this.reloadBids();
  };

  // The offer

  /** What stands in the field after that text was typed, and the taka that it means. */
  protected readAmount(text: string) {
    const bidAmount = getOnlyDigit(text).replace(/^0+/, '');
    return { bidAmount, amount: Number(bidAmount) };
  }
  onChangeBidAmount(text: string) {
    const { bidAmount, amount } = this.readAmount(westernDigits(text));
    offers.keep(this.state.item, bidAmount);
    this.setState({ bidAmount, buttonDisabled: !(amount > 99 && amount < 100000) });
  }

  onPressBidUpdateButton(placedHere?: boolean) {
    FB_EVENT('Button: poriborton korun');
    if (isTripBanned()) {
      this.showModal('modalTripBanVisibility');
      return;
    }
    const { bidamount } = this.props;
    const { ownerHasUpdated, item } = this.state;
    if (bidamount && placedHere === undefined && !ownerHasUpdated) {
      this.setState({
        bidAmount: offers.get(item) ?? String(bidamount.rate_without_commission ?? ''),
        updateBidData: bidamount,
      });
    }
    this.setState({ bidUpdate: true });
  }
  onPressBidRestrictButton() {
    this.showModal('modalBidRestrictVisibility');
  }
  onPressInfoOfCustomerBudget() {
    this.showModal('customerBudgetModalVisibility');
  }

  onPressConfirmBidButton(updating = false) {
    const { dirverBanned, matchedTruckList, option, item, bidAmount, hasCommission } = this.state;
    this.change({ disableOpacityChange: 'true' });
    if (dirverBanned) {
      this.showModal('thisTripIsNotForYou');
      return;
    }
    if (this.missing.size) {
      this.waitingPress = () => this.onPressConfirmBidButton(updating);
      this.loadMissing();
      return;
    }
    if (!matchedTruckList.length) {
      this.change({ disableOpacityChange: 'false', cancelled: true });
      return;
    }
    FB_EVENT('Press Bid Button');
    const finallySelectedTruck = matchedTruckList.find(({ truck_no }) => truck_no === option);
    const amount = Number.parseInt(bidAmount, 10);
    if (this.needsQuote(hasCommission)) {
      const query = { request_id: item.request_id, actualBidRate: amount };
      this.setState({ finallySelectedTruck }, () => {
        void this.trips.getCommissionAgainstBidAmount(query, updating);
      });
    } else {
      this.setState(
        { finallySelectedTruck, actualBidRate: amount, totalBidRate: amount, commissionAmount: 0 },
        () => this.send(updating),
      );
    }
  }
  protected needsQuote(hasCommission: number) {
    return hasCommission > 0;
  }
  responseOfCommissionAgainstBidAmount(quote: Required<CommissionQuote>, updating = false) {
    const { CommissionAmount: commissionAmount, actualBidRate, totalBidRate } = quote;
    this.setState({ commissionAmount, actualBidRate, totalBidRate }, () => {
      if (this.state.hasCommission > 0) this.showModal('openBidConfirmationModal');
      else this.send(updating);
    });
  }
  private send(updating: boolean) {
    if (updating) this.updateBid();
    else this.callPostNewBidFunction();
  }

  private bidRequest(truckId?: TripTruckOption['truck_id']): MarketplaceBidRequest {
    const { actualBidRate, commissionAmount, totalBidRate, item } = this.state;
    return {
      truckId,
      requestId: item.request_id,
      bidAmountWithoutCommission: Number(actualBidRate),
      totalCommission: Number(commissionAmount),
      bidAmountWithCommission: Number(totalBidRate),
      is_credit_trip: item.is_credit_trip,
    };
  }
  callPostNewBidFunction() {
    if (isTripBanned()) this.showModal('modalTripBanVisibility');
    else {
      this.change({ disableOpacityChange: 'true' });
      void this.trips.postNewBid(this.bidRequest(this.state.finallySelectedTruck?.truck_id));
    }
    FB_EVENT('Press Confirm Bid Button');
  }
  /** The bid keeps its truck, whatever the chooser shows. */
  updateBid() {
    const { truck_id, truck_no: truckNo, bid_id: bidId, request_id } = this.state.updateBidData;
    this.change({ disableOpacityChange: 'true' });
    void this.trips.updateBidAmount({
      ...this.bidRequest(truck_id),
      requestId: request_id,
      bidId,
      truckNo,
    });
    FB_EVENT('Press Confirm Bid Button');
  }

  responseOfPostBid(answer: ApiResult | null) {
    this.change({ disableOpacityChange: 'false' });
    if (!isDone(answer, 'bidId')) {
      showRefusal(this, answer);
      return;
    }
    const { finallySelectedTruck, item } = this.state;
    const { request_id } = item;
    this.setState({ updateBidData: { ...finallySelectedTruck, request_id, bid_id: answer.bidId } });
    this.confirmBid('Successfully Post Bid');
  }
  responseOfOwnerBidAmountUpdate(answer: ApiResult | null) {
    this.change({ disableOpacityChange: 'false' });
    if (!isDone(answer, 'bidAmount')) {
      showRefusal(this, answer);
      return;
    }
    const totalBidRate = answer.bidAmount ?? this.state.totalBidRate;
    this.setState({ bidUpdate: false, totalBidRate, ownerHasUpdated: true });
    this.confirmBid('Successfully Update Bid');
  }
  private confirmBid(event: string) {
    const { item, actualBidRate } = this.state;
    const { camefrompush, updateOwnerBidsOfHomeAllTrips } = this.props;
    offers.forget(item);
    this.setState({ bidRightNow: 1, bidAmount: String(actualBidRate) });
    if (camefrompush) globalState.needrefreshbidforpush = 1;
    else updateOwnerBidsOfHomeAllTrips?.();
    void this.trips.bidCountAndPositionWithAdditionalInfo(
      { request_id: item.request_id },
      { silent: true },
    );
    FB_EVENT(event);
  }

  onPressOkayFromBidExpiredModal() {
    if (this.state.bidExpiredModalHaveSeen) this.hideModal('bidExpirationModalVisibility');
    else void this.trips.postBidExpiredModalHaveSeen({ requestId: this.state.item.request_id });
  }

  // Drawing

  protected renderAboutShipper(): ReactNode {
    return renderShipperRatingAndReviewWithTotalTripsCount(this);
  }
  protected renderStrip(): ReactNode {
    return renderRoundTripView(this);
  }

  private renderExpiryWarning() {
    return (
      <View>
        <CardMessage
          icon={<WarningRed width={24} height={24} />}
          headline={i18n('Customer_Not_Accept')}
          headlineColor={Settings.colorRedWarning}
          details={i18n('Modify_Bid_Try_Again')}
          containerBackgroundColor={Settings.colorRedWarningLighter}
          rightIcon={<InfoIcon width={20} height={20} />}
        />
        <PressArea
          onPress={() => this.showModal('bidExpirationModalVisibility')}
          accessibilityLabel={i18n('Customer_Not_Accept')}
          style={StyleSheet.absoluteFill}
        />
      </View>
    );
  }

  private renderTrip() {
    const { bidExired, bidUpdate } = this.state;
    return (
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <ScrollView contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
          {renderBidCountView(this)}
          {renderBidInfoIconView(this)}
          {renderTimeAndTruckSelectionView(this)}
          {renderTripStatusBadge('BADGE_BIDONGOING')}
          {renderLocationDetails(this)}
          {renderTripProductDetails(this)}
          {renderTruckDetails(this)}
          {this.renderAboutShipper()}
          {renderAdditionalServiceListForTrip(this, 'bidding')}
        </ScrollView>
        {bidExired && this.renderExpiryWarning()}
        {renderBidEditSection(this)}
        {bidUpdate && bidUpdateView(this)}
      </KeyboardAvoidingView>
    );
  }

  renderPage() {
    return (
      <>
        {this.state.item.request_id ? renderMenuBar(this) : renderMenubarWhileLoadingData(this)}
        {this.renderStrip()}
        {!this.state.loadingBidCount && this.renderTrip()}
        {renderModalBidPosition(this)}
        {renderModalTripRestriction(this)}
        {renderModalSelectTruck(this)}
        {renderModalNotEnoughBalanceToTakeTrip(this)}
        {renderModalTripIsNotAvailableForBidding(this)}
        {renderModalConfirmBidWithCommission(this)}
        {renderModalUserBan(this)}
        {renderModalTripBan(this)}
        {renderModalTripIsNotAvailableForYou(this)}
        {renderModalCustomerBudget(this)}
        {this.state.bidExired && renderBidExpirationModal(this)}
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { gap: 16, padding: 16 },
});
