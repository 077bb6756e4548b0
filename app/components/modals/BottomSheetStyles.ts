import { StyleSheet } from 'react-native';
import { Settings } from '#/components/theme/Settings';

export const sheetStyle = StyleSheet.create({
  modalContainer: { minHeight: '22.8125%' },
  titleBar: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingStart: 20 },
  title: {
    flex: 1,
    paddingVertical: 8,
    fontSize: 18,
    fontWeight: 'bold',
    color: Settings.colorBlack,
  },
  closeIcon: {
    minWidth: 54,
    minHeight: 44,
    marginStart: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
  },
  label: { color: Settings.colorBlack, opacity: 0.8 },
  centeredTitle: { fontWeight: 'bold', textAlign: 'center', color: Settings.colorBlack },
  details: { textAlign: 'center', color: Settings.colorBlack },
  packageError: { marginTop: 8, textAlign: 'center', color: Settings.colorRedWarning },
  buttonRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    minHeight: 90,
    paddingVertical: 16,
  },
  buttonText: { fontSize: 16 },
});
