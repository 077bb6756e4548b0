import { StyleSheet } from 'react-native';
import { Settings } from '#/components/theme/Settings';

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
