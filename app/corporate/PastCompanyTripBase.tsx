import type { TripRecord } from '#/foundation/records';
import { PastDetailsBase } from '#/trips/PastDetailsBase';
import { tripDetailsState } from '#/trips/tripDetailsState';
import type { SaasTripService } from './SaasTripService';

/** The base of the screens of companies' trips that are over. */
export abstract class PastCompanyTripBase extends PastDetailsBase {
  state = { ...tripDetailsState };
  crashReason = 'Crashed in Finished Trip Details Page';
  abstract trips: SaasTripService;

  protected showTrip(item: TripRecord) {
    super.showTrip(item);
    this.loadShipperImage(item);
  }
  protected async loadTrip(trip: TripRecord) {
    // Nobody who has just finished his trip is told of a fault: what was known of it will do.
    const silent = this.isNews();
    const answer = await this.trips.getFinishedOrCancelTripDetails(trip, { silent });
    if (silent && !answer && !this.closed) this.takeTrip();
  }
  responseOfFinishedOrCancelTripDetails({ data: [trip] }: { data: TripRecord[] }) {
    this.takeTrip(trip);
  }
}
