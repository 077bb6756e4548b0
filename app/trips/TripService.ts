import { ApiClient } from '#/foundation/api/ApiClient';
import type { Id } from '#/foundation/records';
import { hasSucceeded, Service, type ServiceScreen } from '#/foundation/Service';

interface TripScreen extends ServiceScreen {
  responseOfValidateTripLink?: (answer: any) => void;
}

export class TripService extends Service<TripScreen> {
  validateTripLink(link: { request_id: Id; trip_type: string; trip_category: string }) {
    const deliver = (answer: any) => this.ctx.responseOfValidateTripLink?.(answer);
    return this.run({
      name: 'validateTripLink',
      label: 'validated the shared trip link',
      endpoint: 'tripLinkValidation',
      payload: {
        request_id: link.request_id,
        trip_type: link.trip_type,
        trip_category: link.trip_category,
      },
      send: ApiClient.qvPostFunctionNode,
      accept: hasSucceeded,
      deliver,
      refuse: (answer) => {
        // not for this owner; no longer open
        const isKnown = [3150, 3152].includes(Number(answer?.qv_status));
        if (isKnown) deliver(answer);
        return isKnown;
      },
    });
  }
}
