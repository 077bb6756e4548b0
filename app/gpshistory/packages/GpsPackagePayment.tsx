import { ScrollView, View } from 'react-native';
import { Screen, type StandardState, standardDialogs } from '#/base/Screen';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { BackIconWhite } from '#/components/icons/Icons';
import { MenuBar } from '#/components/menubars/MenuBars';
import { ModalTripIsnotAvailableforBidding } from '#/components/modals/LinkNotices';
import { commonStyle } from '#/components/styles/commonStyle';
import { H3, H5, H6 } from '#/components/typography/Typography';
import { getDateMonthYear } from '#/foundation/dates';
import { i18n, type TextKey } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';
import { type GpsPackagePaymentParams, GpsTrackerService } from '#/gps/GpsTrackerService';
import { isInternetReachable } from '#/platform/network';
import { gpsTruckPackageInvoiceStyles, GpsPaymentStyle as styles } from './GpsPackageStyles';
import { nameOf } from './offers';
import { Bill } from './packageCards';
import { UntoldPurchase } from './UntoldPurchase';

interface Props extends GpsPackagePaymentParams {
  totalTruck: number;
  /** "YYYY-MM-D 23:59:59" */
  endDate: string;
  /** how the payment page has ended, and a number that is new each time */
  status?: string;
  time?: number;
}

interface State extends StandardState {
  /** the owner is told that the package was bought */
  cancelled: boolean;
  bought?: string;
  isStarting: boolean;
}

const openTerms = () => navigation.push('TermsAndConditions', { gpsTermsAndConditions: true });

/** What is bought, and the way to the gateway on which it is paid. */
export class GpsPackagePayment extends Screen<Props, State> {
  state: State = { ...standardDialogs, cancelled: false, isStarting: false };
  private tracker = new GpsTrackerService(this, 'GpsPackagePayment');
  private isStarting = false;
  /** In one order, however the owner has ticked them. */
  private purchase = new UntoldPurchase(
    this.props.item.map(({ truck_id }) => String(truck_id)).sort(),
  );

  componentDidMount() {
    const quietly = new GpsTrackerService({ loadsQuietly: true }, 'GpsPackagePayment');
    this.onFocus(() => void this.tellUntold(quietly));
  }
  componentDidUpdate({ time }: Props) {
    if (time !== this.props.time && this.props.status === 'success') {
      this.tell(nameOf(this.props.selectedPackage));
    }
  }
  private tell(bought: string) {
    if (this.closed) return;
    void this.purchase.settle();
    this.setState({ cancelled: true, bought });
  }
  private async tellUntold(tracker: GpsTrackerService) {
    const untold = await this.purchase.find(tracker);
    // It may be another package than the one on this bill.
    if (untold && !this.state.cancelled) {
      this.tell(nameOf({ month_count: untold.total_month_count ?? undefined }));
    }
    return untold;
  }

  onPressPayButton = async () => {
    if (this.isStarting || this.state.cancelled || !this.isInFront()) return;
    this.markStarting(true);
    if ((await this.tellUntold(this.tracker)) === null && this.isInFront()) {
      await this.tracker.getSslPaymentGatewayForGPS(this.props);
    }
    this.markStarting(false);
  };
  private markStarting(isStarting: boolean) {
    this.isStarting = isStarting;
    if (!this.closed) this.setState({ isStarting });
  }
  responseOfSslPaymentGatewayForGPS({ GatewayPageURL: url }: { GatewayPageURL?: string }) {
    if (!url || !this.isInFront()) return;
    void this.purchase.begin();
    navigation.push('SslCommercePanel', { url, fromPage: 'GpsPackagePayment' });
  }

  onPressOkeyButton = () => {
    this.setState({ cancelled: false }, () => navigation.reset('ScreenRoute'));
  };
  /** Sends nothing: the owner presses the button again, once there is internet. */
  tryAgainAfterErrorOccurence = () =>
    this.hideStandardDialogs(async () => {
      if ((await isInternetReachable()) === false) this.checkErrorNetOrApi();
    });

  render() {
    const { totalBill, totalTruck, selectedPackage, endDate } = this.props;
    const { cancelled, bought, isStarting } = this.state;
    const lines: [TextKey, string | undefined][] = [
      ['Package_Title', nameOf(selectedPackage)],
      ['Total_Truck', getNumbersFromString(totalTruck)],
      ['Package_LastDate', getDateMonthYear(endDate.replace(/-(\d) /, '-0$1 '))],
    ];
    return (
      <View style={commonStyle.pageView}>
        <MenuBar
          leftIcon={<BackIconWhite />}
          onPress={this.menuBackPress}
          title={i18n('Drawer_payment')}
        />
        <ScrollView contentContainerStyle={styles.page}>
          <View style={styles.package}>
            {lines.map(([title, value]) => (
              <View key={title}>
                <H6 textTitle={i18n(title).trim()} textStyle={gpsTruckPackageInvoiceStyles.text} />
                <H5 textTitle={value} textStyle={styles.value} />
              </View>
            ))}
            <View>
              <H6
                textTitle={i18n('Toal_Bill_Text').trim()}
                textStyle={gpsTruckPackageInvoiceStyles.text}
              />
              <Bill amount={`৳ ${getNumbersFromString(totalBill)}`} Size={H3} />
            </View>
          </View>
          <ButtonLargePrimary
            buttonTitle={i18n('Pay_Button_GPS')}
            onPressIn={this.onPressPayButton}
            disableOpacityChange={isStarting}
          />
          <H6
            textTitle={
              <>
                {i18n('GpsTerms1')}
                <H6 textTitle={i18n('GpsTerms2')} onPress={openTerms} textStyle={styles.link} />
                {i18n('GpsTerms3')}
              </>
            }
            textStyle={styles.terms}
          />
        </ScrollView>
        <ModalTripIsnotAvailableforBidding
          cancelled={cancelled}
          alreadycancelled={this.onPressOkeyButton}
          package={bought}
        />
        {this.renderStandardDialogs()}
      </View>
    );
  }
}
