import { StyleSheet, View } from 'react-native';
import { markTold, ownMovements } from '#/base/movements';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { Spinner } from '#/components/progress/Spinner';
import { Settings } from '#/components/theme/Settings';
import { AnalyticsService } from '#/foundation/analytics/AnalyticsService';
import { navigation } from '#/foundation/navigation';
import { packagedPage, WebPage } from '#/platform/WebPage';
import { paymentServices } from './dues/paymentServices';
import { askWhetherPaid, closePage, confirmPaid } from './gatewayPayments';

export interface GatewayPanel {
  /** the page of the payment gateway */
  url: string;
  /** 'PaymentPortal' for dues; others are told the result when they are shown again */
  fromPage: string;
  service: keyof typeof paymentServices;
  /** what the phone remembers of this payment */
  movement?: string;
  /** Each load of the page begins another payment. */
  beginsPayment?: boolean;
  /** The owner has left the page before, and may have paid there. */
  wasShown?: boolean;
}

interface State extends StandardState {
  sslUrl: '' | 'success' | 'fail';
  /** nothing has loaded yet */
  visible: boolean;
  hasAskedAgain: boolean;
}

interface Ending {
  isHere: (address: string) => boolean;
  sslUrl: 'success' | 'fail';
  requestType: string;
  /** Nagad's own page is left standing for a moment. */
  delay?: number;
  status?: string;
}

const endsWith = (end: string) => (address: string) => address.endsWith(end);

/** The addresses by which a gateway says how a payment has ended; the first that fits holds. */
const endings: Ending[] = [
  { isHere: endsWith('success'), sslUrl: 'success', requestType: 'success' },
  { isHere: endsWith('cancelled'), sslUrl: 'fail', requestType: 'cancel' },
  { isHere: endsWith('failed'), sslUrl: 'fail', requestType: 'fail' },
  // Nagad's own pages.
  {
    isHere: endsWith('success.html'),
    sslUrl: 'success',
    requestType: 'success',
    delay: 2000,
    status: 'success',
  },
  {
    isHere: (address) => address.includes('status=Aborted'),
    sslUrl: 'fail',
    requestType: 'success',
    delay: 1000,
    status: 'aborted',
  },
  {
    isHere: endsWith('failed.html'),
    sslUrl: 'fail',
    requestType: 'success',
    delay: 1000,
    status: 'failed',
  },
];

const timeBetweenMessages = 10_000;
let lastMessage = 0;

/** The page of a payment gateway, and after it one of our own that says how the payment has ended. */
export class SslCommercePanel extends Screen<GatewayPanel, State> {
  state: State = { ...standardDialogs, sslUrl: '', visible: true, hasAskedAgain: false };
  /** What is paid must not be offered for payment again. */
  private isPaid = false;

  componentDidMount() {
    this.onBackKey(() => {
      if (this.isPaid) this.leave('success');
      else this.scene.close();
    });
    this.onFocus(this.leaveFinished);
  }
  /** He may have paid elsewhere, where a notification had led him. */
  private leaveFinished = async () => {
    const { movement } = this.props;
    if (!movement || this.isPaid) return;
    const payment = (await ownMovements()).find(({ id }) => id === movement);
    const isOver = !payment || payment.isPaid || payment.end;
    if (isOver && !this.closed && !this.isPaid) this.leave('fail');
  };

  _onShouldStartLoadWithRequest = (address: string) => {
    // A page hands on what stands behind its "#", and to some that is the owner's token.
    const [url] = address.split('#');
    const ending = endings.find(({ isHere }) => isHere(url));
    if (!ending) return;
    const { sslUrl, requestType, delay, status } = ending;
    const { movement, service, wasShown } = this.props;
    // A page that is loaded again fails for somebody who has paid there as well.
    const isUnclear = sslUrl === 'fail' && !this.isPaid && (wasShown || this.state.hasAskedAgain);
    if (sslUrl === 'success') {
      this.isPaid = true;
      void confirmPaid(movement);
    } else if (!this.isPaid && !isUnclear) void closePage(movement);
    const end = () => {
      const { record } = paymentServices[service];
      const details = status ? { status, url } : { url };
      AnalyticsService.Analytics('Payment', record, requestType, details);
      if (this.closed) return;
      if (isUnclear && !this.isPaid) {
        // It has nothing more to say, and isn't shown again.
        void closePage(movement);
        void askWhetherPaid([movement]);
        this.leave('fail');
      } else this.setState({ sslUrl: this.isPaid ? 'success' : sslUrl });
    };
    // Reported even when the owner has left meanwhile.
    if (delay) setTimeout(end, delay);
    else end();
  };

  onMessage = (text: string) => {
    const now = Date.now();
    if (now - lastMessage < timeBetweenMessages) return;
    lastMessage = now;
    // Only the gateway's address tells of money; a text can come from any page.
    this.leave(this.isPaid ? text : 'fail');
  };

  private leave(status: string) {
    if (this.props.fromPage === 'PaymentPortal') {
      if (this.isPaid) void markTold(this.props.movement);
      this.scene.finish('PaymentHistoryQv', { fromPage: 'PaymentPortal' });
      return;
    }
    this.scene.close({ status, time: Math.random() });
  }

  private loaded = () => this.setState({ visible: false });
  private failed = () => this.checkErrorNetOrApi();

  /** The payment may have gone through, so the gateway is asked once more how it stands. */
  tryAgainAfterErrorOccurence = () => {
    const mayAsk = !this.props.beginsPayment && !this.state.hasAskedAgain;
    this.hideStandardDialogs(() => {
      if (this.isPaid) this.leave('success');
      else if (mayAsk) this.setState({ visible: true, hasAskedAgain: true });
      else navigation.pop();
    });
  };

  render() {
    const { sslUrl, visible, hasAskedAgain } = this.state;
    return (
      <View style={styles.page}>
        <WebPage
          key={String(hasAskedAgain)}
          address={sslUrl ? packagedPage(`${sslUrl}.html`) : this.props.url}
          onAddress={this._onShouldStartLoadWithRequest}
          onLoad={this.loaded}
          onFail={this.failed}
          onMessage={this.onMessage}
        />
        {visible && (
          <Spinner size="large" color={Settings.colorPrimary} style={StyleSheet.absoluteFill} />
        )}
        {this.renderStandardDialogs()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Settings.colorWhite },
});
