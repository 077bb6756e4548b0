import { BalanceService } from '#/base/BalanceService';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { showToast } from '#/platform/toast';
import { DuePaymentService } from './DuePaymentService';
import { areJustPaid, lastKnownDues } from './paidDues';

/** What the back end says that he owes; nothing where it can't be asked. */
const askForDues = async () => {
  const answer = await new BalanceService({ callOnDrawerClose: true }, 'PaymentPortal').getBalance(
    true,
  );
  return answer && lastKnownDues();
};

interface State extends StandardState {
  amount: number;
}

/**
 * The base of the pages on which an owner pays his dues. He may have paid them on a page whose end
 * he never saw, so the back end is asked before each payment.
 */
export abstract class DuePaymentBase<Props = {}> extends Screen<Props, State> {
  state = { ...standardDialogs, amount: lastKnownDues() };
  protected payments = new DuePaymentService(this, 'PaymentPortal');

  protected abstract startPayment(amount: number): void;

  componentDidMount() {
    this.onFocus(async () => {
      const dues = await askForDues();
      // What he has pressed for does not change under his finger.
      if (!this.state.modalLoadingVisibility) this.showDues(dues);
    });
  }

  private showDues = (amount?: number) => {
    if (this.closed || amount === undefined || amount === this.state.amount) return;
    if (amount) this.setState({ amount });
    else if (this.isInFront()) this.leavePaid();
  };
  protected leavePaid() {
    navigation.reset('PaymentHistoryQv', { fromPage: 'PaymentPortal' });
  }

  protected goAhead = async () => {
    this.showModalLoading();
    const dues = await askForDues();
    if (this.closed) return;
    if (dues === undefined) this.checkErrorNetOrApi();
    else if (dues && areJustPaid(dues)) {
      showToast(i18n('Payment_Successful'));
      this.leavePaid();
    } else if (dues === this.state.amount) this.startPayment(dues);
    else {
      this.hideModalLoading();
      this.showDues(dues);
    }
  };
}
