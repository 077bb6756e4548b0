import { ApiClient } from '#/foundation/api/ApiClient';
import type { Id, TripRecord } from '#/foundation/records';
import { type Call, isRecord, Service, type ServiceScreen } from '#/foundation/Service';
import { isQuiet, type ListRequest } from '#/trips/listRequest';

/** One company with its open trips; the company "others" stands for all outside the list. */
export interface CompanyTripCount {
  company_id: Id;
  company_name?: string;
  company_common_name?: string;
  trips?: number | string;
}

interface BrokerageTripScreen extends ServiceScreen {
  setTripList?: (trips: TripRecord[] | { errorMessage: string }, request: ListRequest) => void;
  setCompanyList?: (companies: CompanyTripCount[]) => void;
  responseOfOwnerBids?: (bids: any, request: ListRequest) => void;
  responseOfCheckIfOwnerInCorporatePool?: (answer: { inPool?: boolean } | null) => void;
  responseOfBrokerageSfpTripDetails?: (trips: TripRecord[]) => void;
}

/** What is answered, in place of a list, to an owner who belongs to no company. */
export const hasNoCompany = (answer: any): answer is { errorMessage: string } =>
  answer?.errorMessage === 'user has no company';
export const isTripList = (answer: any) => Array.isArray(answer) || hasNoCompany(answer);
export const tripsIn = (answer: any): TripRecord[] | { errorMessage: string } =>
  hasNoCompany(answer) ? answer : answer.filter(isRecord);

/** Trips that companies post for the owners of their pool. */
export class BrokerageTripService extends Service<BrokerageTripScreen> {
  private askList(
    request: ListRequest,
    call: Pick<Call, 'name' | 'label' | 'endpoint' | 'payload' | 'send'>,
  ) {
    return this.run({
      ...call,
      accept: isTripList,
      deliver: (answer) => this.ctx.setTripList?.(tripsIn(answer), request),
      silent: isQuiet(request),
    });
  }

  getAllBrokerageTripList(request: ListRequest) {
    return this.askList(request, {
      name: 'getAllBrokerageTripList',
      label: 'Get All Brokerage Trip List',
      endpoint: 'corporateTripDashBoard',
      send: ApiClient.corporateTripGetFunction,
    });
  }

  getAllBrokerageTripListAgainstCompany(
    filter: { companyIds: Id[]; exemptedCompanyIds: Id[] },
    request: ListRequest,
  ) {
    return this.askList(request, {
      name: 'getAllBrokerageTripListAgainstCompany',
      label: 'Get Brokerage Trip List Against Company',
      endpoint: 'corporateTripDashBoardAgainstCompnay',
      payload: filter,
      send: ApiClient.corporateTripPostFunction,
    });
  }

  /** Without the counts there is only less to choose from. */
  getTripCountAgainstCompany() {
    return this.run<CompanyTripCount[]>({
      name: 'getTripCountAgainstCompany',
      label: 'Get Brokerage Trip Count Against Company',
      endpoint: 'corporateTripCountAgainstCompnay',
      send: ApiClient.corporateTripGetFunction,
      accept: Array.isArray,
      deliver: (companies) => this.ctx.setCompanyList?.(companies.filter(isRecord)),
      refuse: () => true,
    });
  }

  checkIfBidAlreadyPlaced(request: ListRequest) {
    return this.runList({
      name: 'checkIfBidAlreadyPlaced',
      label: 'Get Owner Bid List for Brokerage Trip',
      endpoint: 'ownerBids',
      send: ApiClient.corporateTripGetFunction,
      deliver: (bids) => this.ctx.responseOfOwnerBids?.(bids, request),
      silent: isQuiet(request),
    });
  }

  /** Resolves with null for who is in none. */
  checkIfOwnerInCorporatePool() {
    return this.run<{ inPool?: boolean } | null>({
      name: 'checkIfOwnerInCorporatePool',
      label: 'Check if Owner in any Corporate Pool',
      endpoint: 'checkIfOwnerInPool',
      send: ApiClient.corporateTripGetFunction,
      accept: (answer) => answer === null || isRecord(answer),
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
