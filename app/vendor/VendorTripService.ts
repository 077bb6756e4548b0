import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { NotificationToggleSettings } from '#/foundation/notificationToggles';
import type { Id, TripRecord } from '#/foundation/records';
import { hasSucceeded, Service, type ServiceScreen } from '#/foundation/Service';

interface VendorTripScreen extends ServiceScreen {
  responseOfCheckIfVendorInCompanyPool?: (answer: any) => void;
  responseOfVendorBiddingOngoingTripDetails?: (orders: any) => void;
  responseOfFinishedOrCancelTripDetails?: (answer: any) => void;
}

/** Orders of companies for several trucks, which vendors fill. */
export class VendorTripService extends Service<VendorTripScreen> {
  checkIfVendorInCompanyPool() {
    return this.run({
      name: 'checkIfVendorInCompanyPool',
      label: 'Check if Owner in any Vendor Pool',
      endpoint: 'vendors/checkCompany',
      send: ApiClient.getFunctionSaasAdmin,
      accept: hasSucceeded,
      deliver: (answer) => {
        const isInPool = Boolean(answer.is_vendor_under_company);
        globalState.globalOwnerIsEligibleForVendorTrips = isInPool;
        void NotificationToggleSettings(isInPool);
        this.ctx.responseOfCheckIfVendorInCompanyPool?.(answer);
      },
    });
  }

  getVendorBiddingOngoingTripDetails(order_id: Id, order_type: string) {
    return this.run({
      name: 'getVendorBiddingOngoingTripDetails',
      label: 'Vendor Bidding or SFP Trip Details Before Tag',
      endpoint: 'vendor/order/detail',
      payload: { order_id, order_type },
      send: ApiClient.getFunctionSaasWithParameters,
      deliver: (orders) => this.ctx.responseOfVendorBiddingOngoingTripDetails?.(orders),
    });
  }

  getFinishedOrCancelTripDetails({ request_id, trip_type, tripType }: TripRecord) {
    return this.run({
      name: 'getFinishedOrCancelTripDetails',
      label: 'Finish or Cancel Vendor Trip Details',
      endpoint: 'historyDetails',
      payload: { request_id, trip_type: trip_type || tripType },
      send: ApiClient.corporateTripPostFunction,
      deliver: (answer) => this.ctx.responseOfFinishedOrCancelTripDetails?.(answer),
    });
  }
}
