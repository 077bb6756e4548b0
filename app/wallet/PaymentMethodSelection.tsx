import { StyleSheet, View } from 'react-native';
import { ArrowRightGrey, BkashLogo, Nagad } from '#/components/icons/Icons';
import { commonStyle } from '#/components/styles/commonStyle';
import { Settings } from '#/components/theme/Settings';
import { H5 } from '#/components/typography/Typography';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { WayOn } from '#/withdraw/WayOn';
import { WalletBar } from './WalletBar';

const payWithBkash = () => {
  navigation.push('Balance_Payment');
  FB_EVENT('Button: Bokeya Porisodh korun');
};
const payWithNagad = () => navigation.push('PaymentPortal', { portalName: 'nagad' });

/** With which service the owner pays his dues. */
export const PaymentMethodSelection = () => (
  <View style={commonStyle.pageView}>
    <WalletBar title={i18n('ZADiv_BkashMethod')} onBack={navigation.pop} />
    <H5 textTitle={i18n('Select_payment_method')} textStyle={styles.heading} />
    <WayOn
      leftIcon={<BkashLogo width={28} height={28} />}
      title={i18n('Bkash_text')}
      rightIcon={<ArrowRightGrey />}
      onPress={payWithBkash}
    />
    <WayOn
      leftIcon={<Nagad width={28} height={28} />}
      title={i18n('Nagad_text')}
      rightIcon={<ArrowRightGrey />}
      onPress={payWithNagad}
    />
  </View>
);

const styles = StyleSheet.create({
  heading: {
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorBorderGray,
    fontWeight: 'bold',
    color: Settings.colorBlackOpacity87,
  },
});
