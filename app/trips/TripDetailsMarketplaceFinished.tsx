import { RatingReviewService } from '#/engagement/RatingReviewService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { navigation } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { getTripDetailsFinished } from '#/foundation/tripHelpers';
import { InvoiceButton } from './fareViews';
import { TripDetailsBase } from './TripDetailsBase';
import { TripService } from './TripService';
import { tripDetailsState } from './tripDetailsState';
import {
  renderDateTimeAndTruckNo,
  renderRatingForShipperSection,
  renderReviewModal,
  renderShipperProfileDetails,
} from './tripViews';

/** A trip that the owner has carried out: what it brought, its invoice, and the shipper's rating. */
export class TripDetails_Finished extends TripDetailsBase<{
  hasAdditionalService?: number;
}> {
  state = { ...tripDetailsState };
  crashReason = 'Crashed in Finished Trip Details Page';
  trips = new TripService(this, 'TripDetailsMarketplaceFinished');
  private ratings = new RatingReviewService(this, 'TripDetailsMarketplaceFinished');

  componentDidMount() {
    const { item, sentFromTripActiveDetails, fromprevtranscaction } = this.props;
    if (sentFromTripActiveDetails) {
      const { hasAdditionalService } = this.props;
      navigation.push('PaymentBreakdownMarketplace', { item, hasAdditionalService });
    }
    if (sentFromTripActiveDetails || fromprevtranscaction) this.showTrip(item);
    else void this.trips.getFinishedOrCancelledTripDetails(item);
    FB_EVENT('Finished_Trip_Details');
    this.loadShipperRating(this.ratings);
  }

  onPressMenuBarBackIcon() {
    navigation.pop();
  }

  responseOfFinishedTripDetails(trips: TripRecord[]) {
    const trip = getTripDetailsFinished(trips);
    this.showTrip(trip.request_id ? trip : this.props.item);
  }
  protected showTrip(item: TripRecord) {
    super.showTrip(item);
    this.loadAllDayRent(item);
    this.hideLoadingModal();
  }

  protected renderDetails() {
    const { item } = this.state;
    return (
      <>
        {renderShipperProfileDetails(this)}
        {renderDateTimeAndTruckNo(this, true)}
        {this.renderTrip('BADGE_FINISHED')}
        {renderRatingForShipperSection(this)}
        {this.renderFares(item.trip_type)}
        <InvoiceButton trip={item} />
      </>
    );
  }
  protected renderFooter() {
    return this.renderFareBar();
  }
  protected renderDialogs() {
    return renderReviewModal(this);
  }
}
