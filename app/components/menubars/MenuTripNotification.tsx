import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { counterText } from '#/components/badges/counterText';
import { PressArea } from '#/components/buttons/PressArea';
import { usePressLock } from '#/components/buttons/usePressLock';
import { BellIcon, Menu } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { TextPrimary, TextSecondary } from '#/components/typography/Typography';
import { ApiClient } from '#/foundation/api/ApiClient';
import { ask } from '#/foundation/api/ask';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';

interface MenuTripNotificationProps {
  alltrip?: number;
  alltripclick?: (chosen: 1) => void;
  ongoingtripclick?: (chosen: 1) => void;
  unreadnotification?: number;
  countzero?: () => void;
}

const fetchActiveTripCount = async () => {
  const [first] = await ask({
    send: () => ApiClient.qvGetFunctionNode('ownerAllActiveTripsCount'),
    accept: ([count]) => typeof count.ownerAllActiveTripsCount === 'number',
  });
  return first.ownerAllActiveTripsCount as number;
};

export function MenuTripNotification({
  alltrip,
  alltripclick,
  ongoingtripclick,
  unreadnotification,
  countzero,
}: MenuTripNotificationProps) {
  const [chosen, setChosen] = useState<'all' | 'active'>(alltrip === 0 ? 'active' : 'all');
  const [, setActiveTripCounter] = useState(0);
  const { run } = usePressLock(2000);

  useEffect(() => {
    const poll = () =>
      fetchActiveTripCount().then(
        (count) => {
          globalState.activeTripCounter = count;
          setActiveTripCounter(count);
        },
        // The next poll tries again.
        () => undefined,
      );
    poll();
    const timer = setInterval(poll, 10000);
    return () => clearInterval(timer);
  }, []);

  const tab = (name: typeof chosen, text: string, onPress?: (chosen: 1) => void) => (
    <PressArea
      atTouchDown
      hitSlop={{ top: 8, bottom: 8 }}
      accessibilityRole="tab"
      aria-selected={chosen === name}
      style={[styles.tab, chosen === name && styles.chosenTab]}
      onPress={() => {
        setChosen(name);
        onPress?.(1);
      }}
    >
      <TextPrimary textTitle={text} textStyle={chosen === name && styles.white} />
    </PressArea>
  );
  const count = globalState.activeTripCounter > 0 ? globalState.activeTripCounter : '';
  const unread = counterText(unreadnotification);

  return (
    <View style={styles.bar}>
      <PressArea
        atTouchDown
        onPress={navigation.openDrawer}
        style={styles.icon}
        accessibilityLabel={i18n('Spoken_Menu')}
      >
        <Menu width={24} height={24} />
      </PressArea>
      <View style={styles.tabs}>
        {tab('all', i18n('All_Trips'), alltripclick)}
        {tab('active', `${i18n('Active_Trips')} ${getNumbersFromString(count)}`, ongoingtripclick)}
      </View>
      <PressArea
        atTouchDown
        onPress={() =>
          run(() => {
            navigation.push('Notification');
            countzero?.();
          })
        }
        style={styles.icon}
        accessibilityLabel={i18n('Notification_Menubar')}
      >
        <BellIcon width={24} height={24} />
        {unread && (
          <View style={[styles.badge, Number(unreadnotification) > 9 && styles.largeBadge]}>
            <TextSecondary textTitle={unread} allowFontScaling={false} textStyle={styles.white} />
          </View>
        )}
      </PressArea>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    minHeight: 56,
    backgroundColor: Settings.colorTheme,
  },
  icon: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  tabs: {
    flex: 1,
    flexDirection: 'row',
    minHeight: 29,
    backgroundColor: Settings.colorWhite,
  },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  chosenTab: { backgroundColor: Settings.colorPrimary },
  white: { color: Settings.colorWhite },
  badge: {
    position: 'absolute',
    top: 12,
    end: 10,
    width: 15,
    height: 15,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Settings.colorDanger,
  },
  largeBadge: { width: 18, height: 18 },
});
