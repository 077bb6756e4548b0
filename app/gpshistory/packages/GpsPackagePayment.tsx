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
import type { Id } from '#/foundation/records';
import type { ServiceScreen } from '#/foundation/Service';
import { type GpsPackagePaymentParams, GpsTrackerService } from '#/gps/GpsTrackerService';
import { gpsTruckPackageInvoiceStyles, GpsPaymentStyle as styles } from './GpsPackageStyles';
import { nameOf } from './offers';
import { Bill } from './packageCards';

interface Props extends GpsPackagePaymentParams {
  totalTruck: number;
  /** "YYYY-MM-D 23:59:59" */
  endDate: string;
  /** how the payment page has ended, and a number that is new each time */
  status?: string;
  time?: number;
}

interface State extends StandardState {
  /** the package was bought */
  cancelled: boolean;
  isStarting: boolean;
}

const openTerms = () => navigation.push('TermsAndConditions', { gpsTermsAndConditions: true });

/**
 * The invoices that stood before a payment whose success was not told yet, by package and trucks.
 * They outlive the page: whoever goes back and confirms the same again must not pay twice.
 */
const untold = new Map<string, unknown[]>();

/** What is bought, and the way to the gateway on which it is paid. */
export class GpsPackagePayment extends Screen<Props, State> {
  state: State = { ...standardDialogs, cancelled: false, isStarting: false };
  private tracker = new GpsTrackerService(this, 'GpsPackagePayment');
  private isStarting = false;
  /** In one order, however the owner has ticked them. */
  private truckIds = this.props.item.map(({ truck_id }) => String(truck_id)).sort();
  private purchase = [this.props.selectedPackage.package_id, ...this.truckIds].join();
  private invoicesBefore = untold.get(this.purchase);

  componentDidMount() {
    this.onFocus(async () => {
      if (await this.findPurchase({ loadsQuietly: true })) this.tellPurchase();
    });
  }
  componentDidUpdate({ time }: Props) {
    if (time !== this.props.time && this.props.status === 'success') this.tellPurchase();
  }
  private tellPurchase() {
    if (this.closed) return;
    untold.delete(this.purchase);
    this.setState({ cancelled: true });
  }

  /**
   * Whether the first truck has an invoice that it had not before the payment: the payment may
   * have gone through on a page whose end nobody saw. Nothing while that can't be told.
   */
  private async findPurchase(asker: ServiceScreen): Promise<boolean | undefined> {
    const answer = await new GpsTrackerService(
      asker,
      'GpsPackagePayment',
    ).getSubscriptionListByTruckId(this.truckIds[0]);
    if (!answer) return undefined;
    const invoices = (answer.purchase_history ?? []).map(
      ({ invoice_id }: { invoice_id?: Id }) => invoice_id,
    );
    this.invoicesBefore ??= invoices;
    return invoices.some((invoice: Id | undefined) => !this.invoicesBefore?.includes(invoice));
  }

  onPressPayButton = async () => {
    if (this.isStarting || this.state.cancelled || !this.isInFront()) return;
    this.markStarting(true);
    const isPaid = await this.findPurchase(this);
    if (isPaid) this.tellPurchase();
    else if (isPaid === false && this.isInFront()) {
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
    if (this.invoicesBefore) untold.set(this.purchase, this.invoicesBefore);
    navigation.push('SslCommercePanel', { url, fromPage: 'GpsPackagePayment' });
  }

  onPressOkeyButton = () => {
    this.setState({ cancelled: false }, () => navigation.reset('ScreenRoute'));
  };
  tryAgainAfterErrorOccurence = () => this.hideStandardDialogs();

  render() {
    const { totalBill, totalTruck, selectedPackage, endDate } = this.props;
    const { cancelled, isStarting } = this.state;
    const packageText = nameOf(selectedPackage);
    const lines: [TextKey, string | undefined][] = [
      ['Package_Title', packageText],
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
              <Bill amount={totalBill} Size={H3} />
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
          package={packageText}
        />
        {this.renderStandardDialogs()}
      </View>
    );
  }
}
