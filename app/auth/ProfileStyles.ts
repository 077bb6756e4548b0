import { StyleSheet } from 'react-native';
import { Settings } from '#/components/theme/Settings';

// The looks of the profile and of the pages on which an owner proves who he is.

const pictureArea = { alignSelf: 'center', marginTop: 24 } as const;
const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 });

export const profileStyle = StyleSheet.create({
  content: { paddingBottom: 24 },
  owner: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  texts: { flex: 1 },
  nameRow: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1, fontWeight: 'bold', color: Settings.colorBlack },
  phone: { color: Settings.colorBlackOpacity64 },
  cards: { gap: 12, padding: 16 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    padding: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Settings.colorBorderGray,
  },
  cardTitle: { color: Settings.colorBlack },
});

export const profileVerificationStyle = StyleSheet.create({
  content: { padding: 20, alignItems: 'center' },
  badge: { position: 'absolute', right: 6, bottom: 6 },
  title: { marginTop: 20, textAlign: 'center', fontWeight: 'bold', color: Settings.colorBlack },
  deadline: { marginTop: 8, textAlign: 'center', color: Settings.colorDanger },
  steps: { alignSelf: 'stretch', marginTop: 28 },
  footer: { paddingBottom: 8 },
  agreement: { paddingHorizontal: 20, paddingVertical: 8, textAlign: 'center' },
  link: { color: Settings.colorPrimary, textDecorationLine: 'underline' },
  notice: {
    flexDirection: 'row',
    gap: 12,
    margin: 16,
    padding: 16,
    borderRadius: 8,
    backgroundColor: Settings.colorYellowLight,
  },
  underlined: { textDecorationLine: 'underline' },
});

export const withNIDStyle = StyleSheet.create({
  pictureArea: { ...pictureArea, width: 320, maxWidth: '100%', marginBottom: 40 },
  picture: {
    width: '100%',
    aspectRatio: 320 / 195,
    borderRadius: 8,
    backgroundColor: Settings.colorImageBackgound,
  },
  camera: {
    ...circle(48),
    position: 'absolute',
    right: 12,
    bottom: -24,
    alignItems: 'center',
    justifyContent: 'center',
    elevation: 3,
    backgroundColor: Settings.colorWhite,
  },
  link: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  linkText: { color: Settings.colorPrimary },
});

export const withoutNIDStyle = StyleSheet.create({
  field: { marginTop: 20 },
});

export const selfieGuidelines = StyleSheet.create({
  picture: {
    ...pictureArea,
    ...circle(200),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: Settings.colorGrayLight,
  },
  title: {
    marginVertical: 24,
    textAlign: 'center',
    fontWeight: 'bold',
    color: Settings.colorBlack,
  },
});

export const profileVerificationSelfiePreviewStyle = StyleSheet.create({
  page: { flex: 1, backgroundColor: Settings.colorBlackOpacity88 },
  bar: { backgroundColor: 'transparent' },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20 },
  frame: {
    ...circle(212),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: Settings.colorWhite,
  },
  picture: circle(200),
  actions: { flexDirection: 'row', justifyContent: 'space-between', padding: 12 },
  action: { minHeight: 48, flexShrink: 1, justifyContent: 'center', paddingHorizontal: 12 },
  waiting: { opacity: 0.5 },
  captureAgain: { color: Settings.colorWhite },
  verify: { color: Settings.colorBlue },
});

export const verifyingNIDStyle = StyleSheet.create({
  page: { flex: 1, padding: 20, backgroundColor: Settings.colorWhite },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: { marginTop: 32, textAlign: 'center', fontWeight: 'bold', color: Settings.colorBlack },
  text: { textAlign: 'center', color: Settings.colorBlackOpacity64 },
  avatar: { alignSelf: 'center', marginVertical: 20 },
  details: { flex: 1, paddingHorizontal: 20 },
});
