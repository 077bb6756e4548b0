import { loadAsync } from 'expo-font';

/** The phone has "Roboto" and a Bangla face for everything else. */
export const loadFonts = (): Promise<void> =>
  loadAsync({ 'KohinoorBangla-Regular': require('../assets/fonts/Bangla-Regular.ttf') });
