import { analyticsTripDetailsShown } from '#/foundation/analytics/AnalyticsHelpers';
import { navigation } from '#/foundation/navigation';
import { getOnlyDigit } from '#/foundation/numbers';
import type { TripRecord } from '#/foundation/records';
import { getQvLocationInDetails } from '#/location/placeNames';
import { TripDetailsMarketplaceBidOngoing } from './TripDetailsMarketplaceBidOngoing';
import { TripService } from './TripService';
import type { BidPositionInfo } from './tripRecords';

/** A trip whose customer has named a price range; it may also be given to an owner without a bid. */
export class TripDetailsMarketplaceBidOngoingPriceRange extends TripDetailsMarketplaceBidOngoing {
  trips = new TripService(this, 'TripDetailsMarketplaceBidOngoingPriceRange');

  componentDidMount() {
    super.componentDidMount();
    this.listen('priceRangeTagUpdate', (tag) => {
      if (tag && this.isInFront() && this.isThisTrip(tag)) this.leaveTaggedTrip();
    });
  }

  /** The trip is the owner's now, so the board must no longer offer it. */
  private leaveTaggedTrip() {
    navigation.pop();
    setTimeout(() => {
      if (navigation.currentScene() === 'HomeAllTrips') navigation.refresh({ key: Math.random() });
    });
  }

  protected introduce(trip: TripRecord) {
    analyticsTripDetailsShown(
      trip,
      'bidding',
      getQvLocationInDetails(trip, trip.pick_area_id, trip.pick_union_id, 'load'),
      getQvLocationInDetails(trip, trip.drop_area_id, trip.drop_union_id, 'unload'),
    );
  }

  responseOfBidCountAndPositionWithAdditionalInfo(info: BidPositionInfo | null) {
    super.responseOfBidCountAndPositionWithAdditionalInfo({ ...info, bid_expired: false });
  }

  protected readAmount(text: string) {
    return { bidAmount: getOnlyDigit(text), amount: Number.parseInt(text, 10) };
  }
  protected needsQuote() {
    return true;
  }

  protected renderStrips() {
    return null;
  }
  protected renderAboutShipper() {
    return null;
  }
}
