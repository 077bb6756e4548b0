import { StyleSheet, type ViewStyle } from 'react-native';
import { Settings } from '#/components/theme/Settings';
import { raised } from '#/platform/raised';

const body: ViewStyle = {
  marginHorizontal: '2.91%',
  borderRadius: 2,
  ...raised(2),
  backgroundColor: Settings.colorWhite,
};

const topPill: ViewStyle = {
  position: 'absolute',
  zIndex: 1,
  top: -15,
  alignSelf: 'center',
  paddingHorizontal: 12,
  paddingVertical: 5,
  borderWidth: 1,
  borderRadius: 50,
  borderColor: Settings.colorPrimary,
  backgroundColor: Settings.colorWhite,
};

const timeLabel: ViewStyle = { paddingHorizontal: 8, paddingVertical: 3, borderRadius: 2 };

/** What the cards of past, open and active trips have in common. */
const tripCard = StyleSheet.create({
  box: body,
  boxWholeDayTrip: {
    ...body,
    borderWidth: 1,
    borderColor: Settings.colorWholeDayTrip,
    backgroundColor: Settings.colorWholeDayTripBackground,
  },
  boxUpDownTrip: {
    ...body,
    borderWidth: 1,
    borderColor: Settings.colorUpDownTrip,
    backgroundColor: Settings.colorUpDownTripBackground,
  },
  topRoundViewWholeDayTrip: {
    ...topPill,
    borderColor: Settings.colorWholeDayTrip,
    backgroundColor: Settings.colorWholeDayTrip,
  },
  topRoundViewUpDownTrip: {
    ...topPill,
    borderColor: Settings.colorUpDownTrip,
    backgroundColor: Settings.colorUpDownTrip,
  },
  tripCategoryText: { color: Settings.colorWhite, fontWeight: 'bold' },
  upperpartStyle: {
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderBottomColor: Settings.backgroundGray,
  },
  leftSide: { flex: 182 },
  rightSide: { flex: 162 },
  expresslogo: { minHeight: 30, alignItems: 'flex-start', justifyContent: 'center' },
  expressTextView: { ...timeLabel, backgroundColor: Settings.colorThemeRed },
  scheduleTextView: { ...timeLabel, backgroundColor: Settings.colorTheme },
  expressText: { color: Settings.colorWhite },
  scheduleText: { color: Settings.colorWhite },
  productlogobox: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: Settings.backgroundGray,
  },
  pricecolor: { color: Settings.colorOrange, fontWeight: 'bold' },
});

export const CardAllTripsStyle = tripCard;

export const CardDashboardStyles = {
  ...tripCard,
  ...StyleSheet.create({
    avatarView: {
      flexDirection: 'row',
      alignItems: 'center',
      backgroundColor: Settings.colorTheme,
    },
    avatarSmall: { flex: 30 },
    shipperNameView: { flex: 100 },
    shipperNameViewBidding: { width: '54%' },
    whiteTextStyle: { color: Settings.colorWhite },
    shippernamestylecolorwhite: { color: Settings.colorWhite },
    badgeStyle: { position: 'absolute', top: 5, right: -10, zIndex: 1 },
  }),
};

export const CardOngoingTripStyles = {
  ...tripCard,
  ...StyleSheet.create({ productlogoboxnull: { width: 20, height: 20 } }),
};

export const CardNormalStyles = StyleSheet.create({
  container: { borderRadius: 4, backgroundColor: Settings.colorWhite },
});

export const CardWithMenuStyles = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorBlackOpacity5,
    backgroundColor: Settings.colorWhite,
  },
  titleView: { flex: 1 },
  title: { color: Settings.colorBlackOpacity87, fontWeight: 'bold' },
  subtitle: { color: Settings.colorBlackOpacity70 },
  badgeViewStyle: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 24,
    backgroundColor: Settings.colorBlackOpacity10,
  },
  badgeText: { color: Settings.colorBlackOpacity64 },
  optionTextStyle: { color: Settings.colorBlack },
  optionTextStyle2: { color: Settings.colorRedWarning },
});

export const CardWithMenuOptionsStyles = {
  optionsContainer: { width: 138, backgroundColor: Settings.colorWhite },
} as const;

export const CardWithMenuOptionStyles = {
  optionWrapper: {
    width: '100%',
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorBlackOpacity10,
  },
} as const;

export const CardServicePointStyle = StyleSheet.create({
  container: {
    gap: 8,
    padding: 16,
    borderRadius: 4,
    ...raised(5),
    backgroundColor: Settings.colorWhite,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { color: Settings.colorBlackOpacity88, fontWeight: 'bold' },
  text: { color: Settings.colorBlackOpacity88, lineHeight: 21 },
});

export const CardSeparatorVerticalStyle = StyleSheet.create({
  container: {
    padding: 16,
    borderRadius: 4,
    ...raised(5),
    backgroundColor: Settings.colorWhite,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  separatorStyle: { width: 1, backgroundColor: Settings.colorGrayLightest },
  title: { color: Settings.colorBlack, fontWeight: '600' },
  subtitle: { color: Settings.colorBlackOpacity88, fontWeight: '500', opacity: 0.7 },
  subtitleLarge: { color: Settings.colorBlackOpacity88, fontWeight: '400', lineHeight: 32 },
});

export const CardSquareStyle = StyleSheet.create({
  container: { width: '46%', padding: 16, borderWidth: 1, borderRadius: 10 },
  row: { flexDirection: 'row' },
  title: {
    marginBottom: 8,
    color: Settings.colorBlackOpacity64,
    fontWeight: '500',
    lineHeight: 28,
  },
  titleLargePrefix: {
    alignSelf: 'flex-start',
    color: Settings.colorBlack,
    fontWeight: '600',
    lineHeight: 18.75,
  },
  titleLarge: { color: Settings.colorBlack, fontWeight: '600', lineHeight: 28.13 },
  titleSmall: { color: Settings.colorBlackOpacity64, fontWeight: '400', lineHeight: 14.06 },
});

export const CardSecondaryStyle = StyleSheet.create({
  container: { borderRadius: 4, backgroundColor: Settings.colorWhite },
  logo: { width: 100, height: 100 },
  title: { fontSize: 14, lineHeight: 18, fontWeight: '500', letterSpacing: 0.15 },
  upperDescription: { fontSize: 12, lineHeight: 18, fontWeight: '400', letterSpacing: 0.15 },
  lowerDescription: { fontSize: 14, lineHeight: 18, fontWeight: '700' },
  rightText: { fontSize: 10 },
});

const packageCard = StyleSheet.create({
  innerCard: { width: '90%', alignSelf: 'center' },
  price: { color: Settings.colorOrange, fontWeight: 'bold' },
});

export const CardGpsCurrentPackageStyles = packageCard;

export const CardGpsPackageStyles = {
  ...packageCard,
  ...StyleSheet.create({ discountView: { textDecorationLine: 'line-through' } }),
};

export const paymentHistoryListItemStyle = StyleSheet.create({
  container: { flexDirection: 'row', justifyContent: 'space-between' },
  rightView: { maxWidth: '40%' },
  badgeStyle: {
    borderWidth: 1,
    borderRadius: 17,
    borderColor: Settings.colorPrimary,
    backgroundColor: Settings.colorWhite,
  },
  badgeRoundedPrimaryStyle: { color: Settings.colorPrimary, fontSize: 10, lineHeight: 15 },
});

export const cardTruckBuySellStyles = StyleSheet.create({
  container: { overflow: 'hidden', borderRadius: 4, backgroundColor: Settings.colorWhite },
  image: { width: '100%', height: 180, resizeMode: 'cover' },
  title: { fontWeight: 'bold' },
  subtitle: { color: Settings.colorPrimary, fontWeight: 'bold' },
  row: { flexDirection: 'row' },
  leftColumn: { flex: 2 },
  rightColumn: { flex: 1 },
});

export const cardStoppageStyles = StyleSheet.create({
  cardContainerStyleForStopLocationDetail: {
    borderRadius: 0,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderBottomWidth: 0,
    ...raised(0),
  },
  title: { fontSize: 14, lineHeight: 18 },
  description: { fontSize: 12, lineHeight: 15, fontWeight: '400' },
  roundedNumberStyle: {
    paddingHorizontal: 8,
    borderRadius: 50,
    backgroundColor: Settings.colorYellowLight,
  },
  locationNotFoundTextStyle: { color: Settings.colorRedWarning, lineHeight: 15 },
  playButtonBackground: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: Settings.colorPrimary,
  },
  timeSeparator: {
    width: 1,
    height: '60%',
    alignSelf: 'center',
    backgroundColor: Settings.colorGrayLightest,
  },
});
