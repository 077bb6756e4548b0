import { type CompanyTripCount, isTripList, tripsIn } from '#/corporate/BrokerageTripService';
import { type SaasTripScreen, SaasTripService } from '#/corporate/SaasTripService';
import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { NotificationToggleSettings } from '#/foundation/notificationToggles';
import type { ApiResult, Id, TripRecord } from '#/foundation/records';
import { hasSucceeded, isRecord } from '#/foundation/Service';
import { isQuiet, type ListRequest } from '#/trips/listRequest';

interface VendorTripScreen extends SaasTripScreen {
  setTripList?: (orders: TripRecord[] | { errorMessage: string }, request: ListRequest) => void;
  setCompanyList?: (companies: CompanyTripCount[]) => void;
  responseOfOwnerBids?: (bids: any, request: ListRequest) => void;
  responseOfCheckIfVendorInCompanyPool?: (answer: any) => void;
  responseOfVendorBiddingOngoingTripDetails?: (orders: any) => void;
  responseOfFinishFleetTrip?: (answer: ApiResult) => void;
}

/** Orders of companies for several trucks, which vendors fill. */
export class VendorTripService extends SaasTripService<VendorTripScreen> {
  protected readonly names = {
    stops: 'Stop Locations Against Vendor Trip',
    services: 'Additional Services Against Vendor Trip',
    history: 'Finish or Cancel Vendor Trip Details',
    invoice: 'Get Invoice Number Against vendor Trip',
    invoiceCall: 'getInvoiceNumberVendorTrips',
  };

  checkIfVendorInCompanyPool({ silent = false } = {}) {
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
      silent,
    });
  }

  checkIfBidAlreadyPlaced(request: ListRequest) {
    return this.runList({
      name: 'checkIfBidAlreadyPlaced',
      label: 'Get Owner Bid List for Vendor Trip',
      endpoint: 'vendorBidsAgainstOrder',
      send: ApiClient.corporateTripGetFunction,
      deliver: (bids) => this.ctx.responseOfOwnerBids?.(bids, request),
      silent: isQuiet(request),
    });
  }

  getAllVendorOrderList(request: ListRequest) {
    return this.run({
      name: 'getAllVendorOrderList',
      label: 'Get All Vendor Trip List',
      endpoint: 'vendor/order/list',
      send: ApiClient.corporateTripGetFunction,
      accept: isTripList,
      deliver: (answer) => this.ctx.setTripList?.(tripsIn(answer), request),
      silent: isQuiet(request),
    });
  }

  getAllVendorOrderListAgainstCompany({ companyId }: { companyId: Id[] }, request: ListRequest) {
    return this.run({
      name: 'getAllVendorOrderListAgainstCompany',
      label: 'Get vendor Trip List Against Company',
      endpoint: 'vendorOrderAgainstCompany',
      payload: { companyId: companyId.join(',') },
      send: ApiClient.getFunctionSaasWithParameters,
      accept: (answer) => hasSucceeded(answer) && Array.isArray(answer.order_list),
      deliver: ({ order_list }) => this.ctx.setTripList?.(order_list.filter(isRecord), request),
      silent: isQuiet(request),
    });
  }

  getOrderCountAgainstCompany() {
    return this.run({
      name: 'getOrderCountAgainstCompany',
      label: 'Get Vendor Order Count Against Company',
      endpoint: 'vendorOrderCountAgainstCompany',
      send: ApiClient.getFunctionSaasWithParameters,
      accept: (answer) => hasSucceeded(answer) && Array.isArray(answer.company_list),
      deliver: ({ company_list }) => this.ctx.setCompanyList?.(company_list.filter(isRecord)),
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

  finishFleetTrip(bidId?: Id) {
    return this.run({
      name: 'finishFleetTrip',
      label: 'Finish Fleet Trip',
      endpoint: 'fleet/finish',
      payload: { bidId },
      send: ApiClient.fleetTripPostFunction,
      once: true,
      accept: isRecord,
      deliver: (answer) => this.ctx.responseOfFinishFleetTrip?.(answer),
    });
  }
}
