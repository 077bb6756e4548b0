import { ApiClient } from '#/foundation/api/ApiClient';
import type { Id, TripRecord } from '#/foundation/records';
import { type Call, isRecord, Service, type ServiceScreen } from '#/foundation/Service';

/** One company with its open trips; the company "others" stands for all outside the list. */
export interface CompanyTripCount {
  company_id: Id;
  company_name?: string;
  company_common_name?: string;
  trips?: number | string;
}

interface BrokerageTripScreen extends ServiceScreen {
  showModalLoading?: () => void;
  hideModalLoading?: (mark?: 'allDriverTrips') => void;
  setTripList?: (trips: TripRecord[] | { errorMessage: string }) => void;
  setCompanyList?: (companies: CompanyTripCount[]) => void;
  responseOfOwnerBids?: (bids: any, quiet?: boolean) => void;
  responseOfCheckIfOwnerInCorporatePool?: (answer: { inPool?: boolean }) => void;
  responseOfBrokerageSfpTripDetails?: (trips: TripRecord[]) => void;
}

/** What is answered, in place of a list, to an owner who belongs to no company. */
export const hasNoCompany = (answer: any): answer is { errorMessage: string } =>
  answer?.errorMessage === 'user has no company';
export const isTripList = (answer: any) => Array.isArray(answer) || hasNoCompany(answer);

/** Trips that companies post for the owners of their pool. */
export class BrokerageTripService extends Service<BrokerageTripScreen> {
  private askList(call: Pick<Call, 'name' | 'label' | 'endpoint' | 'payload' | 'send'>) {
    return this.run({
      ...call,
      accept: isTripList,
      deliver: (answer) => this.ctx.setTripList?.(answer),
    });
  }

  /** The trip board asks for itself ("allDriverCheck"), its tab through the board. */
  getAllBrokerageTripList(mode?: 'allDriverCheck') {
    if (mode === 'allDriverCheck') this.ctx.showModalLoading?.();
    else this.ctx.props?.showModalLoading?.();
    return this.askList({
      name: 'getAllBrokerageTripList',
      label: 'Get All Brokerage Trip List',
      endpoint: 'corporateTripDashBoard',
      send: ApiClient.corporateTripGetFunction,
    });
  }

  getAllBrokerageTripListAgainstCompany(filter: { companyIds: Id[]; exemptedCompanyIds: Id[] }) {
    this.ctx.props?.showModalLoading?.();
    return this.askList({
      name: 'getAllBrokerageTripListAgainstCompany',
      label: 'Get Brokerage Trip List Against Company',
      endpoint: 'corporateTripDashBoardAgainstCompnay',
      payload: filter,
      send: ApiClient.corporateTripPostFunction,
    });
  }

  getTripCountAgainstCompany() {
    this.ctx.props?.showModalLoading?.();
    return this.run<CompanyTripCount[]>({
      name: 'getTripCountAgainstCompany',
      label: 'Get Brokerage Trip Count Against Company',
      endpoint: 'corporateTripCountAgainstCompnay',
      send: ApiClient.corporateTripGetFunction,
      accept: Array.isArray,
      deliver: (companies) => this.ctx.setCompanyList?.(companies),
      refuse: () => {
        this.ctx.hideModalLoading?.('allDriverTrips');
        return true;
      },
    });
  }

  /** Hands `quiet` back with the bids. */
  checkIfBidAlreadyPlaced(quiet?: boolean) {
    return this.runList({
      name: 'checkIfBidAlreadyPlaced',
      label: 'Get Owner Bid List for Brokerage Trip',
      endpoint: 'ownerBids',
      send: ApiClient.corporateTripGetFunction,
      deliver: (bids) => this.ctx.responseOfOwnerBids?.(bids, quiet),
    });
  }

  checkIfOwnerInCorporatePool() {
    return this.run({
      name: 'checkIfOwnerInCorporatePool',
      label: 'Check if Owner in any Corporate Pool',
      endpoint: 'checkIfOwnerInPool',
      send: ApiClient.corporateTripGetFunction,
      accept: isRecord,
      deliver: (answer) => this.ctx.responseOfCheckIfOwnerInCorporatePool?.(answer),
    });
  }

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
