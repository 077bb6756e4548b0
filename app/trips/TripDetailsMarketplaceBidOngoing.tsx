import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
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
import { MarketplaceTripDetailsBase } from './MarketplaceTripDetailsBase';
import { offers } from './offers';
import { isDone, isTripBanned, refusalOf, showRefusal } from './refusals';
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
  renderShipperRatingAndReviewWithTotalTripsCount,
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

/** While the owner waits for what becomes of his bid. */
const waiting = { disableOpacityChange: 'true', modalLoadingVisibility: true };
const free = { disableOpacityChange: 'false', modalLoadingVisibility: false };

/** A marketplace trip that is open for bids: the owner makes his offer and changes it. */
export class TripDetailsMarketplaceBidOngoing extends MarketplaceTripDetailsBase<
  Props,
  typeof ownState
> {
  state = { ...tripDetailsState, ...ownState };
  crashReason = 'To Bid,Bidding Trip Details(from TripBoard)';
  trips = new TripService(this, 'TripDetailsMarketplaceBidOngoing');
  private ratings = new RatingReviewService(this, 'TripDetailsMarketplaceBidOngoing');

  /** What has to be known before a bid can be sent, and the press that waits for it. */
  private missing = new Set(['stops', 'trucks', 'charge']);
  private waitingPress?: () => void;
  /** What the owner has asked for in a bid whose answer is still to come, or got lost. */
  private sentAmount?: number;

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
    if (this.props.camefrompush) this.missing.add('bid');
    else this.change({ loadingForPushNotification: false });
    this.setState({ item, dirverBanned }, () => {
      if (offer) this.onChangeBidAmount(offer);
      this.introduce(item);
      this.loadMissing();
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
    if (this.missing.has('bid')) void this.trips.checkIfBidAlreadyPlaced(item, true);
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
    void this.trips.checkIfBidAlreadyPlaced(this.state.item, true, true);
    this.reloadBidCount();
  }
  private reloadBidCount() {
    const { request_id } = this.state.item;
    void this.trips.bidCountAndPositionWithAdditionalInfo({ request_id }, { silent: true });
  }
  responseOfBidCountAndPositionWithAdditionalInfo(info: BidPositionInfo | null) {
    const hasSeenExpiry = !!info?.bid_expire_modal_shown;
    const isFirst = this.state.loadingBidCount;
    this.setState({
      bidsCount: info?.total_bid_count ?? 0,
      ownerBidPosition: info?.owner_bid_position ?? 0,
      bidUpdateCount: Number(info?.bid_update_count) || 0,
      bidExired: !!info?.bid_expired,
      bidExpiredModalHaveSeen: hasSeenExpiry,
      bidExpirationModalVisibility: !hasSeenExpiry,
      loadingBidCount: false,
    });
    if (!isFirst) return;
    this.after(500, () => this.hideLoadingModal());
    if (Number(info?.owner_bid_position) > 0) this.findOwnBid();
  }
  /** The board can be opened, and a trip on it, before it has heard of the owner's bids. */
  private findOwnBid() {
    const { bidamount, camefrompush } = this.props;
    if (bidamount || camefrompush) return;
    this.missing.add('bid');
    this.change({ loadingForPushNotification: true });
    void this.trips.checkIfBidAlreadyPlaced(this.state.item, true);
  }
  responseOfCheckIfBidAlreadyPlaced(
    trip: TripRecord,
    updated: boolean | undefined,
    bids: unknown,
    isRefresh: boolean,
  ) {
    const own: OwnerBidRecord[] = Array.isArray(bids) ? bids : [];
    const bid = own.find(({ request_id }) => String(request_id) === String(trip.request_id));
    if (bid) {
      this.setState(({ openBidConfirmationModal, totalBidRate }) => ({
        // What he is typing right now is worth more than what he asked before.
        bidAmount: offers.get(trip) ?? String(bid.rate_without_commission ?? ''),
        bidRightNow: 1,
        // The sum that he is just about to confirm is that of his next bid.
        totalBidRate: openBidConfirmationModal ? totalBidRate : (bid.owner_rate ?? 0),
        ownerHasUpdated: !!updated,
        updateBidData: bid,
      }));
    }
    this.change({ loadingForPushNotification: false });
    if (isRefresh) return;

    const hasArrived = !!bid && Number(bid.rate_without_commission) === this.sentAmount;
    if (hasArrived) this.confirmBid();
    // Whoever has a bid can only change it.
    if (hasArrived || (bid && !this.state.bidUpdate)) this.dropPress();
    this.arrived('bid');
  }
  private dropPress() {
    if (this.waitingPress) this.change(free);
    this.waitingPress = undefined;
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
    if (await isInternetReachable()) this.loadMissing();
  };

  onPressMenuBarBackIcon() {
    this.goBack();
  }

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
    if (dirverBanned) {
      this.change({ disableOpacityChange: 'true', thisTripIsNotForYou: true });
      return;
    }
    this.change(waiting);
    if (this.missing.size) {
      this.waitingPress = () => this.onPressConfirmBidButton(updating);
      this.loadMissing();
      return;
    }
    if (!matchedTruckList.length) {
      this.change({ ...free, cancelled: true });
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
      if (this.state.hasCommission > 0) {
        this.change({ modalLoadingVisibility: false, openBidConfirmationModal: true });
      } else this.send(updating);
    });
  }
  private send(updating: boolean) {
    if (updating) this.updateBid();
    else this.callPostNewBidFunction();
  }

  /** Whoever left now would not learn that his bid stands. */
  private startSending(truckId?: TripTruckOption['truck_id']): MarketplaceBidRequest {
    const { actualBidRate, commissionAmount, totalBidRate, item } = this.state;
    this.change(waiting);
    this.sentAmount = Number(actualBidRate);
    this.missing.add('bid');
    return {
      truckId,
      requestId: item.request_id,
      bidAmountWithoutCommission: this.sentAmount,
      totalCommission: Number(commissionAmount),
      bidAmountWithCommission: Number(totalBidRate),
      is_credit_trip: item.is_credit_trip,
    };
  }
  callPostNewBidFunction() {
    if (isTripBanned()) {
      this.change({ modalLoadingVisibility: false, modalTripBanVisibility: true });
    } else void this.trips.postNewBid(this.startSending(this.state.finallySelectedTruck?.truck_id));
    FB_EVENT('Press Confirm Bid Button');
  }
  /** The bid keeps its truck, whatever the chooser shows. */
  updateBid() {
    const { truck_id, truck_no: truckNo, bid_id: bidId, request_id } = this.state.updateBidData;
    const bid = this.startSending(truck_id);
    void this.trips.updateBidAmount({ ...bid, requestId: request_id, bidId, truckNo });
    FB_EVENT('Press Confirm Bid Button');
  }

  responseOfPostBid(answer: ApiResult | null) {
    if (!this.checkAnswer(answer, 'bidId')) return;
    const { finallySelectedTruck, item } = this.state;
    const { request_id } = item;
    this.setState({ updateBidData: { ...finallySelectedTruck, request_id, bid_id: answer.bidId } });
    this.confirmBid();
  }
  responseOfOwnerBidAmountUpdate(answer: ApiResult | null) {
    if (!this.checkAnswer(answer, 'bidAmount')) return;
    this.setState({ totalBidRate: answer.bidAmount ?? this.state.totalBidRate });
    this.confirmBid();
  }
  private checkAnswer(answer: ApiResult | null, result: string): answer is ApiResult {
    this.change(free);
    const isTaken = isDone(answer, result);
    // After an answer that says neither yes nor no the list of bids is asked.
    if (isTaken || refusalOf(answer)) this.missing.delete('bid');
    if (!isTaken) showRefusal(this, answer);
    return isTaken;
  }
  /** The bid that was sent stands. */
  private confirmBid() {
    const { item, bidUpdate } = this.state;
    const { camefrompush, updateOwnerBidsOfHomeAllTrips } = this.props;
    offers.forget(item);
    this.setState({ bidRightNow: 1, bidAmount: String(this.sentAmount) });
    if (bidUpdate) this.setState({ bidUpdate: false, ownerHasUpdated: true });
    this.sentAmount = undefined;
    if (camefrompush) globalState.needrefreshbidforpush = 1;
    else updateOwnerBidsOfHomeAllTrips?.();
    this.reloadBidCount();
    FB_EVENT(bidUpdate ? 'Successfully Update Bid' : 'Successfully Post Bid');
  }

  onPressOkayFromBidExpiredModal() {
    const { bidExpiredModalHaveSeen, item } = this.state;
    this.hideModal('bidExpirationModalVisibility');
    if (!bidExpiredModalHaveSeen) {
      void this.trips.postBidExpiredModalHaveSeen({ requestId: item.request_id });
    }
  }

  // Drawing

  protected renderAboutShipper(): ReactNode {
    return renderShipperRatingAndReviewWithTotalTripsCount(this);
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

  protected renderDetails() {
    return (
      !this.state.loadingBidCount && (
        <>
          {renderBidCountView(this)}
          {renderBidInfoIconView(this)}
          {renderTimeAndTruckSelectionView(this)}
          {this.renderTrip('BADGE_BIDONGOING')}
          {this.renderAboutShipper()}
          {renderAdditionalServiceListForTrip(this, 'bidding')}
        </>
      )
    );
  }
  protected renderFooter() {
    const { bidExired, bidUpdate } = this.state;
    return (
      <>
        {bidExired && this.renderExpiryWarning()}
        {renderBidEditSection(this)}
        {bidUpdate && bidUpdateView(this)}
      </>
    );
  }
  protected renderDialogs() {
    return (
      <>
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
