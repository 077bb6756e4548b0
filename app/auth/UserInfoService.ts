import { ownerRecord } from '#/foundation/loadOwner';
import { Service, type ServiceScreen } from '#/foundation/Service';

interface UserInfoScreen extends ServiceScreen {
  doneGettingInfo?: () => void;
}

/** Renews what is known of the owner who is signed in. */
export class UserInfoService extends Service<UserInfoScreen> {
  /** It is asked for all the time, and nobody needs to read of it. */
  protected callAnalytics() {}

  getUserInfo() {
    return this.run({
      ...ownerRecord,
      name: 'getUserInfo',
      label: 'getUserInfo',
      deliver: () => this.ctx.doneGettingInfo?.(),
    });
  }
}
