import { navigation } from '#/foundation/navigation';
import { AppEventBus } from '#/platform/AppEventBus';

const history = 'PaymentHistoryQvTransport';
const waitingPages = ['DisbursementProcessing', 'DisbursementProcessingDelay'];

/** Ends a withdrawal. The history tells what the event says; without one it just shows what is new. */
export const backToHistory = (event = 'onChangeDisburseStatus', payload?: object) => {
  if (navigation.routes().some(({ name }) => name === history)) navigation.popTo(history);
  else {
    navigation.popTo('DisbursementAccountSelection');
    navigation.replace(history);
  }
  AppEventBus.emit(event, payload);
};

/**
 * Leads the owner on from the page that waits for his transfer: at once, or when he comes back to it
 * from elsewhere. Who has left it is not disturbed.
 */
export const leaveWaitingPage = (leadOn: () => void) => {
  const page = navigation.routes().findLast(({ name }) => waitingPages.includes(name));
  if (!page) return;
  const end = navigation.onFocus(page.key, () => {
    end();
    leadOn();
  });
};
