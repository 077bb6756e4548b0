import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import type { TripRecord } from '#/foundation/records';
import { hasSucceeded, isRecord, Service, type ServiceScreen } from '#/foundation/Service';
import { isQuiet, type ListRequest } from '#/trips/listRequest';

/** One side of a trip that a list is narrowed to; "NA" where it isn't. */
export type PlaceRequest = Record<string, number | string>;

export interface HouseShiftingConditions {
  conditions?: { condition_name?: string; condition_details?: string }[];
  /** in taka */
  subscription_fee?: number | string;
}

interface HouseShiftingScreen extends ServiceScreen {
  responseBidAlreadyPlacedHouseShifting?: (bids: any, request: ListRequest) => void;
  responseOfHouseShiftingBiddingTripList?: (trips: TripRecord[], request: ListRequest) => void;
  responseOfHouseShiftingTripAccessPermission?: (answer: { has_requested?: unknown }) => void;
  responseOfHouseShiftingConditions?: (answer: HouseShiftingConditions) => void;
  responseOfRequestForActiveHouseShiftingService?: (answer: { message?: string }) => void;
}

const askingToJoin = 'gsheet/access/house-shifting';

/** Households and offices that move, for the owners of the pool that carries them. */
export class HouseShiftingService extends Service<HouseShiftingScreen> {
  getHouseShiftingPoolInfo() {
    return this.run({
      name: 'getHouseShiftingPoolInfo',
      label: 'Get house shifting info',
      endpoint: 'house-shifting/vendor/status',
      send: ApiClient.getMethodNodeAPI,
      accept: (answer) => hasSucceeded(answer) && 'is_shifting_enabled' in answer,
      deliver: (answer) => {
        globalState.globalOwnerIsEligibleForHouseShifting = answer.is_shifting_enabled;
      },
    });
  }

  checkIfBidAlreadyPlacedHouseShifting(
    query: { trip_category: 'house_shifting' },
    request: ListRequest,
  ) {
    return this.runList({
      name: 'checkIfBidAlreadyPlacedHouseShifting',
      label: 'Get all bid list  house shifting',
      endpoint: 'getOwnerBids',
      payload: query,
      send: ApiClient.qvPostFunctionNode,
      deliver: (bids) => this.ctx.responseBidAlreadyPlacedHouseShifting?.(bids, request),
      silent: isQuiet(request),
    });
  }

  getHouseShiftingBiddingTripList(
    page: PlaceRequest & { pageNumber: number; limit: number },
    request: ListRequest,
  ) {
    return this.run({
      name: 'getHouseShiftingBiddingTripList',
      label: 'Get house shifting bidding trip list',
      endpoint: 'house-shifting/trips/available',
      payload: page,
      send: ApiClient.qvPostFunctionNode,
      accept: (answer) => hasSucceeded(answer) && Array.isArray(answer.trip_list),
      deliver: ({ trip_list }) =>
        this.ctx.responseOfHouseShiftingBiddingTripList?.(trip_list.filter(isRecord), request),
      silent: isQuiet(request),
    });
  }

  getHouseShiftingTripAccessPermission() {
    return this.run({
      name: 'getHouseShiftingTripAccessPermission',
      label: 'Get House Shifting Access Permission',
      endpoint: askingToJoin,
      send: ApiClient.getQvUserManageMentFunction,
      accept: hasSucceeded,
      deliver: (answer) => this.ctx.responseOfHouseShiftingTripAccessPermission?.(answer),
    });
  }

  getHouseShiftingConditions() {
    return this.run({
      name: 'getHouseShiftingConditions',
      label: 'Get House shifting pool conditions',
      endpoint: 'house-shifting/onboarding/condition',
      send: ApiClient.getMethodNodeAPI,
      accept: (answer) => hasSucceeded(answer) && answer.conditions.length > 0,
      deliver: (answer) => this.ctx.responseOfHouseShiftingConditions?.(answer),
    });
  }

  postRequestForActiveHouseShiftingService() {
    return this.run({
      name: 'postRequestForActiveHouseShiftingService',
      label: 'Request For House Shifting Service',
      endpoint: askingToJoin,
      send: ApiClient.postQvUserManageMentFunction,
      once: true,
      accept: hasSucceeded,
      deliver: (answer) => this.ctx.responseOfRequestForActiveHouseShiftingService?.(answer),
    });
  }
}
