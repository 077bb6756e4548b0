import type { ReactNode } from 'react';
import type { FbEventKey } from '#/foundation/analytics/FbEventTable';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import type { TripRecord } from '#/foundation/records';
import { RatingReviewService } from '#/ratings/RatingReviewService';
import { InvoiceButton, TotalRow } from './fareViews';
import { TripDetailsBase } from './TripDetailsBase';
import type { TripEnd } from './tripRecords';
import {
  renderDateTimeAndTruckNo,
  renderRatingForShipperSection,
  renderReviewModal,
  renderShipperProfileDetails,
} from './tripViews';

interface PastProps {
  /** the number of its services, from a trip that was finished a moment ago */
  hasAdditionalService?: number;
  sentFromNotifications?: boolean | number;
}

const badges = { finished: 'BADGE_FINISHED', cancelled: 'BADGE_CANCELLED' } as const;

/**
 * The base of the screens of a trip that is over. A finished one also shows what it brought, and lets
 * the owner rate its shipper.
 */
export abstract class PastDetailsBase<Props = {}, State = {}> extends TripDetailsBase<
  PastProps & Props,
  State
> {
  protected abstract readonly end: TripEnd;
  /** the scene, as the services name it in their reports */
  protected abstract readonly page: string;
  protected openEvent?: FbEventKey = 'Finished_Trip_Details';

  /** Asks for the trip as it has ended, which goes to `takeTrip`. */
  protected abstract loadTrip(trip: TripRecord): unknown;
  /** Whoever opened the scene had it already. */
  protected isLoaded() {
    return !!(this.props.sentFromTripActiveDetails || this.props.fromprevtranscaction);
  }
  /** The owner learns only now that the trip has ended, and sees first what it brought. */
  protected isNews() {
    return !!this.props.sentFromTripActiveDetails && !this.props.sentAfterDriverUpdate;
  }

  componentDidMount() {
    const { item, hasAdditionalService } = this.props;
    if (this.end === 'finished' && this.isNews()) {
      this.scene.push(this.breakdownScene, { item, hasAdditionalService });
    }
    if (this.isLoaded()) this.showTrip(item);
    else void this.loadTrip(item);
    FB_EVENT(this.openEvent);
    this.loadShipperRating(new RatingReviewService(this, this.page));
  }
  protected showTrip(item: TripRecord) {
    super.showTrip(item);
    this.loadAllDayRent(item);
    this.hideLoadingModal();
  }

  // Drawing

  protected renderShipper(): ReactNode {
    return renderShipperProfileDetails(this);
  }
  protected renderInvoice(): ReactNode {
    return <InvoiceButton trip={this.state.item} />;
  }
  protected renderDetails() {
    const { item, additionalServiceList } = this.state;
    const isFinished = this.end === 'finished';
    return (
      <>
        {this.renderShipper()}
        {renderDateTimeAndTruckNo(this, true)}
        {this.renderTrip(badges[this.end])}
        {isFinished && renderRatingForShipperSection(this)}
        {isFinished || additionalServiceList.length ? (
          this.renderFares(item.trip_type)
        ) : (
          <TotalRow amount={this.totalFare()} />
        )}
        {isFinished && this.renderInvoice()}
      </>
    );
  }
  protected renderFooter() {
    return this.end === 'finished' && this.renderFareBar();
  }
  protected renderDialogs() {
    return this.end === 'finished' && renderReviewModal(this);
  }
}
