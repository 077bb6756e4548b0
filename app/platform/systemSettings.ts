import { applicationId } from 'expo-application';
import { startActivityAsync } from 'expo-intent-launcher';
import { systemLevel } from './device';
import { openApplicationSettings } from './permissions';

const screens = {
  date: 'android.settings.DATE_SETTINGS',
  location: 'android.settings.LOCATION_SOURCE_SETTINGS',
  notifications: 'android.settings.APP_NOTIFICATION_SETTINGS',
};

/** Ends when the owner comes back. */
export const openSystemSettings = async (screen: keyof typeof screens): Promise<void> => {
  // Before Android 8 only the system itself opens the page of its notifications.
  if (screen === 'notifications' && systemLevel < 26) return void (await openApplicationSettings());
  await startActivityAsync(screens[screen], {
    extra: { 'android.provider.extra.APP_PACKAGE': applicationId },
  });
};
