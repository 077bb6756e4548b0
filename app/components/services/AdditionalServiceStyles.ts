import { StyleSheet } from 'react-native';
import { Settings } from '#/components/theme/Settings';

export const AdditionalServiceGridStyles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  icon: { marginRight: '6.17%', marginBottom: '3%' },
});

export const AdditionalServiceListStyles = StyleSheet.create({
  list: { paddingVertical: 10 },
  row: { flexDirection: 'row', paddingVertical: 4 },
  icon: { flex: 51, alignItems: 'flex-end', justifyContent: 'center' },
  texts: { flex: 309, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, paddingHorizontal: 8, color: Settings.colorBlackOpacity70 },
  cost: { maxWidth: '50%', paddingRight: 16, color: Settings.colorBlack, textAlign: 'right' },
  labour: {
    width: '88%',
    minHeight: 30,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Settings.colorYellowLightOpacity2,
  },
  labourText: { color: Settings.colorBlack, textAlign: 'center' },
});
