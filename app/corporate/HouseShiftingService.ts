import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { hasSucceeded, Service } from '#/foundation/Service';

export class HouseShiftingService extends Service {
  getHouseShiftingPoolInfo() {
    return this.run({
      name: 'getHouseShiftingPoolInfo',
      label: 'Get House Shifting Pool Info',
      endpoint: 'house-shifting/vendor/status',
      send: ApiClient.getMethodNodeAPI,
      accept: (answer) => hasSucceeded(answer) && 'is_shifting_enabled' in answer,
      deliver: (answer) => {
        globalState.globalOwnerIsEligibleForHouseShifting = answer.is_shifting_enabled;
      },
    });
  }
}
