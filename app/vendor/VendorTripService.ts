import { type CompanyTripCount, isTripList } from '#/corporate/BrokerageTripService';
import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { NotificationToggleSettings } from '#/foundation/notificationToggles';
import type { Id, TripRecord } from '#/foundation/records';
import { hasSucceeded, isRecord, Service, type ServiceScreen } from '#/foundation/Service';

interface VendorTripScreen extends ServiceScreen {
  hideModalLoading?: (mark?: 'allDriverTrips') => void;
  setTripList?: (orders: TripRecord[] | { errorMessage: string }) => void;
  setCompanyList?: (companies: CompanyTripCount[]) => void;
  responseOfOwnerBids?: (bids: any, quiet?: boolean) => void;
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

  /** Hands `quiet` back with the bids. */
  checkIfBidAlreadyPlaced(quiet?: boolean) {
    return this.runList({
      name: 'checkIfBidAlreadyPlaced',
      label: 'Get Owner Bid List for Vendor Trip',
      endpoint: 'vendorBidsAgainstOrder',
      send: ApiClient.corporateTripGetFunction,
      deliver: (bids) => this.ctx.responseOfOwnerBids?.(bids, quiet),
    });
  }

  getAllVendorOrderList() {
    this.ctx.props?.showModalLoading?.();
    return this.run({
      name: 'getAllVendorOrderList',
      label: 'Get All Vendor Trip List',
      endpoint: 'vendor/order/list',
      send: ApiClient.corporateTripGetFunction,
      accept: isTripList,
      deliver: (orders) => this.ctx.setTripList?.(orders),
    });
  }

  getAllVendorOrderListAgainstCompany({ companyId }: { companyId: Id[] }) {
    this.ctx.props?.showModalLoading?.();
    return this.run({
      name: 'getAllVendorOrderListAgainstCompany',
      label: 'Get vendor Trip List Against Company',
      endpoint: 'vendorOrderAgainstCompany',
      payload: { companyId: companyId.join(',') },
      send: ApiClient.getFunctionSaasWithParameters,
      accept: (answer) => hasSucceeded(answer) && Array.isArray(answer.order_list),
      deliver: ({ order_list }) => this.ctx.setTripList?.(order_list),
    });
  }

  getOrderCountAgainstCompany() {
    this.ctx.props?.showModalLoading?.();
    return this.run({
      name: 'getOrderCountAgainstCompany',
      label: 'Get Vendor Order Count Against Company',
      endpoint: 'vendorOrderCountAgainstCompany',
      send: ApiClient.getFunctionSaasWithParameters,
      accept: (answer) => hasSucceeded(answer) && Array.isArray(answer.company_list),
      deliver: ({ company_list }) => this.ctx.setCompanyList?.(company_list),
      refuse: () => {
        this.ctx.hideModalLoading?.('allDriverTrips');
        return false;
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
      accept: (orders) => Array.isArray(orders) && isRecord(orders[0]),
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
      accept: (answer) => isRecord(answer.data?.[0]),
      deliver: (answer) => this.ctx.responseOfFinishedOrCancelTripDetails?.(answer),
    });
  }
}
