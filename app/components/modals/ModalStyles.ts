import { Dimensions, PixelRatio, StyleSheet } from 'react-native';
import { Settings } from '../theme/Settings';

// Looks that dialogs and sheets of several domains share, for the window as it is at the start.
const { height } = Dimensions.get('window');

const topCorners = {
  borderTopLeftRadius: Settings.modalBorderRadius,
  borderTopRightRadius: Settings.modalBorderRadius,
};
const bubble = { padding: 8, borderRadius: 4, backgroundColor: Settings.colorWhite };

/** A panel with a field to fill in. */
export const WithInputStyle = StyleSheet.create({
  modalContainer: {
    ...topCorners,
    width: '100%',
    minHeight: Math.round(height / 3),
    maxHeight: Math.round(height * 0.96),
    backgroundColor: Settings.colorWhite,
  },
  titleBar: {
    ...topCorners,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 42,
    paddingStart: 16,
    backgroundColor: Settings.colorWhite,
  },
  title: { flex: 1, fontSize: 18, fontWeight: 'bold', color: Settings.colorBlack },
  closeButton: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 12 },
  buttonText: { fontSize: 16, color: Settings.colorWhite },
  invalidInput: { fontSize: 14, color: Settings.colorRedWarning },
});

export const modalPriceRangeStyle = StyleSheet.create({
  place: {
    width: '70%',
    fontSize: 12.88,
    lineHeight: 19.32,
    textAlign: 'center',
    color: Settings.colorBlackOpacity70,
  },
  price: {
    fontSize: 16,
    lineHeight: 24,
    fontWeight: 'bold',
    textAlign: 'center',
    color: Settings.colorOrangeSweet,
  },
  priceLabel: { textAlign: 'center', color: Settings.colorBlack },
  ownerName: { marginTop: 8, textAlign: 'center', color: Settings.colorBlack },
});

export const modalTripCancellationReasonStyle = StyleSheet.create({
  card: { maxHeight: '85%' },
  title: {
    width: '100%',
    padding: 15,
    textAlign: 'center',
    fontWeight: 'bold',
    color: Settings.colorBlack,
    borderBottomWidth: 1,
    borderBottomColor: Settings.backgroundGray,
  },
  textBox: {
    width: '90%',
    height: 66,
    padding: 8,
    borderWidth: 1,
    borderColor: Settings.colorPrimary,
    textAlignVertical: 'top',
    color: Settings.colorBlack,
  },
  error: { minHeight: 23, textAlign: 'center', color: Settings.colorDanger },
});

export const modalTooltipsStyle = StyleSheet.create({
  arrow: {
    width: 16,
    height: 8,
    borderLeftWidth: 8,
    borderRightWidth: 8,
    borderBottomWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderBottomColor: Settings.colorWhite,
  },
});
export const modalHomeTooltipsStyle = StyleSheet.create({
  bubble: { ...bubble, width: '41%', minWidth: 147 },
  cardSlot: PixelRatio.getFontScale() > 1 ? { height: Math.round(height * 0.21) } : {},
});
export const modalHomeGpsServiceTooltipsStyle = StyleSheet.create({
  bubble: { ...bubble, width: '39%' },
});
