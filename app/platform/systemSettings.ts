import { applicationId } from 'expo-application';
import { startActivityAsync } from 'expo-intent-launcher';

const screens = {
  date: 'android.settings.DATE_SETTINGS',
  location: 'android.settings.LOCATION_SOURCE_SETTINGS',
  notifications: 'android.settings.APP_NOTIFICATION_SETTINGS',
};

/** Ends when the owner comes back. */
export const openSystemSettings = async (screen: keyof typeof screens): Promise<void> => {
  await startActivityAsync(screens[screen], {
    extra: { 'android.provider.extra.APP_PACKAGE': applicationId },
  });
};
