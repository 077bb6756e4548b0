import { StyleSheet, View } from 'react-native';
import { ButtonLargePrimary } from '#/components/buttons/Buttons';
import { TruckBuySellIcon } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H5, H6 } from '#/components/typography/Typography';
import { i18n, type TextKey } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';

/** Why there are no posts, and the way to write one. */
export const EmptyAds = ({
  title,
  text,
  canPost,
}: {
  title: TextKey;
  text: TextKey;
  canPost?: boolean;
}) => (
  <View style={styles.box}>
    <TruckBuySellIcon width={90} height={90} />
    <H5 textTitle={i18n(title)} textStyle={styles.title} />
    <H6 textTitle={i18n(text)} textStyle={styles.text} />
    {canPost && (
      <ButtonLargePrimary
        buttonTitle={i18n('Post_Ad')}
        onPressIn={() => navigation.push('TruckSellingPostCreate')}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 12, padding: 30 },
  title: { fontWeight: 'bold', color: Settings.colorBlack },
  text: { textAlign: 'center', color: Settings.colorGreyDark },
});
