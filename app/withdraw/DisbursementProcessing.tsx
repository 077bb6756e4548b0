import { StyleSheet } from 'react-native';
import { BalanceService } from '#/base/BalanceService';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { Settings } from '#/components/theme/Settings';
import { H6 } from '#/components/typography/Typography';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getQvGetOwnerGetAmount } from '#/foundation/numbers';
import { AppEventBus } from '#/platform/AppEventBus';
import {
  type DisbursementOrder,
  DisbursementService,
  notEnoughBalance,
} from './DisbursementService';
import { sentTransfer } from './sentTransfer';
import { WaitingPage } from './WaitingPage';
import { Warning } from './Warning';
import { backToHistory, leaveWaitingPage } from './waysBack';

interface Props {
  /** The transfer runs already, and is only looked at. */
  viewOnly?: boolean;
}

interface State extends StandardState {
  showSnackbar: boolean;
}

const timeBeforeDelay = 20_000;
const timeBetweenLooks = 10_000;

/** A transfer belongs to no page, since the one that sends it may give way to another. */
const transferService = new DisbursementService(
  { checkErrorNetOrApi: (error) => AppEventBus.emit('onApiError', error) },
  'DisbursementProcessing',
);

/** What the owner has confirmed. What he chooses elsewhere meanwhile is another withdrawal. */
const confirmedOrder = (): DisbursementOrder => ({
  method: globalState.globalSelectedDisburseMethod,
  accountNo: globalState.globalSelectedDisburseAccount?.accountNo,
  accountName: globalState.globalSelectedDisburseAccount?.accountName,
  amount: String(globalState.globalSelectedDisburseAmount),
});

/** Sends the money, and keeps the owner here while it is on its way. */
export class DisbursementProcessing extends Screen<Props, State> {
  state: State = { ...standardDialogs, showSnackbar: false };
  private balances = new BalanceService(this, 'DisbursementProcessing');
  private order = confirmedOrder();
  private hasSent = false;

  componentDidMount() {
    this.onBackKey(this.handleBackPressEvent);
    if (this.props.viewOnly) {
      this.watch();
      return;
    }
    this.listen('onApiError', this.checkErrorNetOrApi);
    if (this.order.method && this.order.accountNo) void this.balances.getBalance();
    else this.checkErrorNetOrApi();
  }

  setBalance({ credit_balance }: { credit_balance: { available_balance: number | string } }) {
    if (this.hasSent) return;
    this.hasSent = true;
    const { ownerGet } = getQvGetOwnerGetAmount(credit_balance.available_balance);
    if (ownerGet >= Number(this.order.amount)) void this.send();
    else leaveWaitingPage(() => backToHistory('onDisbursementFailure', notEnoughBalance));
  }
  private async send() {
    let endDelay = this.after(timeBeforeDelay, () => {
      endDelay = this.onFocus(this.showDelay);
    });
    await transferService.disburseViaMFS(this.order);
    endDelay();
  }

  /** bKash may take minutes, for which the owner need not wait here. */
  private showDelay = () => {
    if (this.order.method === 'bkash' && this.isInFront()) {
      navigation.replace('DisbursementProcessingDelay');
    }
  };

  /** What another phone has sent, or this one before the application was ended, answers nobody here. */
  private watch = () => {
    this.after(timeBetweenLooks, async () => {
      const status = await transferService.getDisburseRequestStatus();
      if (this.closed) return;
      if (status === undefined || status === 'requested' || !this.isInFront()) this.watch();
      else await this.leaveEnded();
    });
  };
  private async leaveEnded() {
    const transfer = await transferService.getOpenTransfer();
    const isDone = await transfer?.findOut();
    if (this.closed) return;
    if (!this.isInFront()) this.watch();
    else if (!transfer || isDone === undefined) backToHistory();
    else {
      void sentTransfer.forget();
      if (isDone) backToHistory('onDisbursementSuccess', transfer.what);
      else backToHistory('onDisbursementFailure', { reason: null });
    }
  }

  private handleBackPressEvent = () => {
    if (this.props.viewOnly) navigation.pop();
    else this.setState({ showSnackbar: true });
  };

  tryAgainAfterErrorOccurence = () => this.hideStandardDialogs(() => backToHistory());

  render() {
    return (
      <WaitingPage
        title={i18n('Withdraw_Processing')}
        text={i18n('Wait_For_Sometime')}
        bottom={<H6 textTitle={i18n('Please_Do_Not_Close_This_Page')} textStyle={styles.stay} />}
      >
        <Warning
          text={this.state.showSnackbar && i18n('Please_Do_Not_Close_This_Page')}
          onClose={() => this.setState({ showSnackbar: false })}
        />
        {this.renderStandardDialogs()}
      </WaitingPage>
    );
  }
}

const styles = StyleSheet.create({
  stay: { textAlign: 'center', paddingHorizontal: 24, color: Settings.colorBlackOpacity70 },
});
