import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

preventAutoHideAsync().catch(() => undefined);

export const hideSplash = (): void => {
  hideAsync().catch(() => undefined);
};
