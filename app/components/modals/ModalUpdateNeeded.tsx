import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppManifest } from '#/foundation/AppManifest';
import {
  analyticsFunctionForForceUpdate,
  popupanalyticspostfunction,
} from '#/foundation/analytics/AnalyticsHelpers';
import { ApiClient } from '#/foundation/api/ApiClient';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { redirectToPlaystoreForAppUpdate } from '#/foundation/platformHelpers';
import type { UserInformation } from '#/foundation/records';
import { endSessionOfOtherVersion } from '#/foundation/session';
import { isNewerVersion } from '#/foundation/versions';
import { AppEventBus } from '#/platform/AppEventBus';
import { exitApplication } from '#/platform/exitApplication';
import { showToast } from '#/platform/toast';
import { PressArea } from '../buttons/PressArea';
import { Settings } from '../theme/Settings';
import { H6 } from '../typography/Typography';
import { Dialog } from './Dialog';

/** Lies over the whole application, for good, once the back end announces a newer version. */
export const ModalUpdateNeeded = () => {
  const [newAppVersion, setNewAppVersion] = useState('');
  const wasBackPressed = useRef(false);

  useEffect(() => {
    const showIfNewer = (version: unknown) => {
      if (!isNewerVersion(version)) return;
      setNewAppVersion((shown) => shown || String(version));
      popupanalyticspostfunction('UserNeedForceUpdateModal');
      const owner = globalState.globalUserInformation || ({} as UserInformation);
      analyticsFunctionForForceUpdate(owner.user_details_id, owner.phone);
    };
    const checkIfAppUpdateNeeded = async () => {
      try {
        const response = await ApiClient.getQVNotificationFunctionWithoutJWT('getLatestAppVersion');
        const { latest_app_version } = (await response.json()).ownerRecord[0];
        const owner = globalState.globalUserInformation;
        if (owner) owner.latest_app_version = latest_app_version;
        await endSessionOfOtherVersion();
        showIfNewer(latest_app_version);
      } catch {
        // The next request that finds nothing, or the next visit to Home, checks again.
      }
    };
    const checkIfAppUpdateNeededFromSilentPush = (payload?: { intent_id?: unknown }) => {
      if (!payload?.intent_id) console.warn('A new version was announced without its number');
      showIfNewer(payload?.intent_id);
    };

    void checkIfAppUpdateNeeded();
    const listeners = [
      AppEventBus.addListener('checkAppUpdateNeeded', checkIfAppUpdateNeeded),
      AppEventBus.addListener('updateAppEvent', checkIfAppUpdateNeededFromSilentPush),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  const leaveAtSecondPress = () => {
    if (wasBackPressed.current) exitApplication();
    else showToast(i18n('Exit_app_Toast'), { offset: 50 });
    wasBackPressed.current = true;
  };

  return (
    <Dialog visible={!!newAppVersion} cardStyle={styles.card} onBack={leaveAtSecondPress}>
      <View style={styles.content}>
        <H6 textTitle={i18n('ModalUpdateNeeded_Update_Required')} textStyle={styles.title} />
        <H6
          textTitle={`${i18n('ModalUpdateNeeded_Current_Version')} ${AppManifest.version}`}
          textStyle={styles.line}
        />
        <H6
          textTitle={`${i18n('ModalUpdateNeeded_New_Version')} ${newAppVersion}`}
          textStyle={styles.line}
        />
        <PressArea atTouchDown onPress={redirectToPlaystoreForAppUpdate} style={styles.action}>
          <H6 textTitle={i18n('ModalUpdateNeeded_Update_Now')} textStyle={styles.actionTitle} />
        </PressArea>
      </View>
    </Dialog>
  );
};

const styles = StyleSheet.create({
  card: { width: '85.55%' },
  content: { width: '100%', minHeight: 150, paddingTop: 16, paddingHorizontal: 16 },
  title: { fontWeight: 'bold', color: Settings.colorBlack, marginBottom: 8 },
  line: { color: Settings.colorBlack },
  action: {
    alignSelf: 'flex-end',
    justifyContent: 'center',
    minHeight: 44,
    marginTop: 'auto',
    paddingLeft: 16,
  },
  actionTitle: { fontWeight: 'bold', color: Settings.colorPrimary },
});
