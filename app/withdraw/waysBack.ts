import { navigation } from '#/foundation/navigation';
import { AppEventBus } from '#/platform/AppEventBus';

const history = 'PaymentHistoryQvTransport';
const waitingPages = ['DisbursementProcessing', 'DisbursementProcessingDelay'];

/** For a history that is only just opening, and hears nothing yet. */
let untold: { routeKey?: string; tell: () => void } | undefined;

/** Ends a withdrawal. The history tells what the event says; without one it just shows what is new. */
type EndEvent = 'onChangeDisburseStatus' | 'onDisbursementSuccess' | 'onDisbursementFailure';

export const backToHistory = (event: EndEvent = 'onChangeDisburseStatus', payload?: object) => {
  const tell = () => AppEventBus.emit(event, payload);
  if (navigation.routes().some(({ name }) => name === history)) {
    navigation.popTo(history);
    tell();
    return;
  }
  navigation.popTo('DisbursementAccountSelection');
  navigation.replace(history);
  untold = { routeKey: navigation.routes().at(-1)?.key, tell };
};
/** For the history, once it listens. */
export const tellWithdrawalEnd = (routeKey?: string) => {
  if (untold?.routeKey !== routeKey) return;
  untold?.tell();
  untold = undefined;
};

/**
 * Leads the owner on from the page that waits for his transfer: at once, or when he comes back to it
 * from elsewhere. Who has left it is not disturbed.
 */
export const leaveWaitingPage = (leadOn: () => void) => {
  // The one that sent it: on top of it he may be looking at the running transfer once more.
  const page = navigation.routes().find(({ name }) => waitingPages.includes(name));
  if (!page) return;
  const end = navigation.onFocus(page.key, () => {
    end();
    leadOn();
  });
};
