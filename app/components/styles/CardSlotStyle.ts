import { Dimensions, StyleSheet } from 'react-native';
import { Settings } from '#/components/theme/Settings';
import { raised } from '#/platform/raised';

const slotWidth = 0.28925 * Math.round(Dimensions.get('window').width);

export const CardSlotStyle = StyleSheet.create({
  container: {
    width: slotWidth,
    marginHorizontal: '1.0931%',
    marginTop: '2.1861%',
    borderRadius: 6.25,
    ...raised(3),
    backgroundColor: Settings.colorWhite,
  },
  iconView: {
    width: slotWidth,
    height: slotWidth / 1.2657104655402942,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: {
    paddingHorizontal: 2,
    paddingBottom: 6,
    color: Settings.colorBlack,
    textAlign: 'center',
  },
  badge: {
    position: 'absolute',
    zIndex: 1,
    top: 5,
    right: 5.13,
    width: 25,
    height: 25,
    borderRadius: 12.5,
    ...raised(2),
  },
  badgeText: { color: Settings.colorBlack, fontSize: 14, lineHeight: 17, fontWeight: 'bold' },
});
