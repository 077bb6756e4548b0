import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import type { UserInformation } from '#/foundation/records';
import { Service, type ServiceScreen } from '#/foundation/Service';

interface UserInfoScreen extends ServiceScreen {
  doneGettingInfo?: () => void;
}

/** Renews what is known of the owner who is signed in. */
export class UserInfoService extends Service<UserInfoScreen> {
  /** It is asked for all the time, and nobody needs to read of it. */
  protected callAnalytics() {}

  checkErrorNetOrApi(error?: unknown) {
    this.ctx.checkErrorNetOrApi?.(error);
  }

  getUserInfo() {
    return this.run<UserInformation[]>({
      name: 'getUserInfo',
      label: 'getUserInfo',
      endpoint: 'userInfoFromJwt',
      send: ApiClient.authenticationPostFunction,
      accept: (answer) => Array.isArray(answer) && !!answer[0],
      deliver: ([information]) => {
        globalState.globalUserInformation = information;
        this.ctx.doneGettingInfo?.();
      },
    });
  }
}
