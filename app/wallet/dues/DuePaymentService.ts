import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { accountId, ownerId } from '#/foundation/owner';
import { Service } from '#/foundation/Service';

interface NagadPayment {
  /** the page on which it is paid */
  callBackUrl: string;
  paymentReferenceId?: string;
}

/** Opens payments of dues at the two services. Money moves only on their own pages. */
export class DuePaymentService extends Service {
  protected collection = 'Payment';

  /** Where a payment goes on is known to nobody but the owner. */
  protected postRecord(label: string, stage: string, { payload }: any) {
    const isNagad = label === 'Nagad';
    super.postRecord(label, isNagad && stage === 'fail' ? 'failed' : stage, payload);
  }

  getTempNagadUrl(amount: number) {
    return this.run<NagadPayment>({
      name: 'getTempNagadUrl',
      label: 'Nagad',
      endpoint: 'paymentrequest',
      payload: { ownerID: ownerId(), amount, nagadEnv: ApiClient.getEnvironment() },
      send: (endpoint, payment) =>
        ApiClient.qvGetNagad(endpoint, { ...payment, jwt: globalState.globalAccessToken }),
      once: true,
      accept: (answer) => !!answer.callBackUrl,
      deliver: () => {},
    });
  }

  getBkashToken(amount: number) {
    return this.run<{ accessToken: string }>({
      name: 'getBkashToken',
      label: 'initiate bkash payment',
      endpoint: 'bKashAuthToken',
      payload: { referenceId: ownerId(), userType: 'owner', amount },
      send: () => ApiClient.getBkashToken({ userID: accountId(), userType: 'owner' }),
      once: true,
      accept: ({ accessToken }) => !!accessToken && accessToken !== 'undefined',
      deliver: () => {},
    });
  }
}
