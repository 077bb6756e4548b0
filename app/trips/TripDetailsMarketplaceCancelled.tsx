import { RatingReviewService } from '#/engagement/RatingReviewService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { getTripDetailsCancelled } from '#/foundation/tripHelpers';
import { totalFare } from './fares';
import { FareRow } from './fareViews';
import { TripDetailsBase } from './TripDetailsBase';
import { TripService } from './TripService';
import { tripDetailsState } from './tripDetailsState';
import { renderDateTimeAndTruckNo, renderShipperProfileDetails } from './tripViews';

/** A trip of the owner's that came to nothing. */
export class TripDetails_Cancelled extends TripDetailsBase<{
  sentFromNotifications?: boolean | number;
}> {
  state = { ...tripDetailsState };
  crashReason = 'Crashed in Cancelled Trip Details Page';
  trips = new TripService(this, 'TripDetailsMarketplaceCancelled');
  private ratings = new RatingReviewService(this, 'TripDetailsMarketplaceCancelled');

  componentDidMount() {
    const { item, sentFromNotifications } = this.props;
    if (sentFromNotifications) this.showTrip(item);
    else void this.trips.getFinishedOrCancelledTripDetails(item);
    FB_EVENT('Cancelled_Trip_Details');
    this.loadShipperRating(this.ratings);
  }

  onPressMenuBarBackIcon() {
    navigation.pop();
  }

  responseOfFinishedTripDetails(trips: TripRecord[]) {
    const trip = getTripDetailsCancelled(trips);
    const item = trip.request_id ? trip : this.props.item;
    this.showTrip(item);
    this.loadAllDayRent(item);
  }
  protected showTrip(item: TripRecord) {
    super.showTrip(item);
    this.hideLoadingModal();
  }

  protected renderDetails() {
    const { item, additionalServiceList } = this.state;
    return (
      <>
        {renderShipperProfileDetails(this)}
        {renderDateTimeAndTruckNo(this, true)}
        {this.renderTrip('BADGE_CANCELLED')}
        {additionalServiceList.length ? (
          this.renderFares(item.trip_type)
        ) : (
          <FareRow title={i18n('Tripfinishpage_Total_fare')} amount={totalFare(item)} bold />
        )}
      </>
    );
  }
}
