import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Settings } from '#/components/theme/Settings';
import { i18n } from '#/foundation/i18n';
import { isInternetReachable } from '#/platform/network';

const patience = 1000;

/** Stands in for a scene whose files a browser has yet to fetch; the scene follows by itself. */
export const OpeningScene = () => {
  const [isOffline, setIsOffline] = useState(false);
  useEffect(() => {
    const look = async () => setIsOffline((await isInternetReachable()) === false);
    const timer = setInterval(look, patience);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.scene}>
      {isOffline && (
        <>
          <Text style={styles.title}>{i18n('Modal_noInternet')}</Text>
          <Text style={styles.text}>{i18n('Modal_noInternet_check_internet')}</Text>
        </>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  scene: { flex: 1, justifyContent: 'center', padding: 32, backgroundColor: Settings.colorWhite },
  title: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: Settings.colorBlack },
  text: { marginTop: 8, fontSize: 16, textAlign: 'center', color: Settings.colorBlack },
});
