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
  protected loadTrip(trip: TripRecord) {
    return this.trips.getFinishedOrCancelTripDetails(trip);
  }
  responseOfFinishedOrCancelTripDetails({ data: [trip] }: { data: TripRecord[] }) {
    this.takeTrip(trip);
  }
}
