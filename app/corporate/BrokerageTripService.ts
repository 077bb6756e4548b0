import { ApiClient } from '#/foundation/api/ApiClient';
import type { Id, TripRecord } from '#/foundation/records';
import { Service, type ServiceScreen } from '#/foundation/Service';

interface BrokerageTripScreen extends ServiceScreen {
  responseOfBrokerageSfpTripDetails?: (trips: TripRecord[]) => void;
}

/** Trips that companies post for the owners of their pool. */
export class BrokerageTripService extends Service<BrokerageTripScreen> {
  getBrokerageBiddingOrSFPTripDetails(requestId: Id, tripType: string) {
    return this.run<TripRecord[]>({
      name: 'getBrokerageBiddingOrSFPTripDetails',
      label: 'Brokerage Bidding or SFP Trip Details Before Tag',
      endpoint: 'tripInfoShowBeforeTag',
      payload: { requestId, tripType },
      send: ApiClient.corporateTripPostFunction,
      accept: (trips) => Array.isArray(trips) && trips.length > 0,
      deliver: (trips) => this.ctx.responseOfBrokerageSfpTripDetails?.(trips),
    });
  }
}
