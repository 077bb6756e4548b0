import { FlatList, StyleSheet, View } from 'react-native';
import { BackIconWhite } from '#/components/icons/Icons';
import { MenuBar } from '#/components/menubars/MenuBars';
import { commonStyle } from '#/components/styles/commonStyle';
import { Switch } from '#/components/switches/Switches';
import { Settings } from '#/components/theme/Settings';
import { H5 } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';

const samples = [
  'নতুন ট্রিপ',
  'বিড গৃহীত হয়েছে',
  'বিডের সময় শেষ',
  'ট্রিপ বাতিল',
  'ট্রিপ সম্পন্ন',
  'কর্পোরেট ট্রিপ',
  'বাসা বদলের ট্রিপ',
  'পেমেন্ট',
  'ট্রাক ভেরিফিকেশন',
  'ট্রাক বেচাকেনা',
  'জিপিএস ট্র্যাকার',
  'অফার',
];

/** A sketch of finer settings: its switches are bound to nothing. */
export const ManageNotification = () => (
  <View style={commonStyle.pageView}>
    <MenuBar
      leftIcon={<BackIconWhite />}
      onPress={navigation.pop}
      title={i18n('Settings_manage_notification')}
    />
    <FlatList
      data={samples}
      keyExtractor={(sample) => sample}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <H5 textTitle={item} textStyle={styles.label} />
          <Switch accessibilityLabel={item} />
        </View>
      )}
    />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: Settings.colorBorderGray,
  },
  label: { flex: 1 },
});
