import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { usePressLock } from '#/components/buttons/usePressLock';
import { LogoBlack } from '#/components/icons/Icons';
import { Settings } from '#/components/theme/Settings';
import { H5, TextPrimary, TextSecondary } from '#/components/typography/Typography';
import { printmonthDatenotification } from '#/foundation/dates';
import { getNumbersFromString } from '#/foundation/numbers';
import { type InAppNotificationRecord, isUnread } from './NotificationStore';

interface Props {
  item: InAppNotificationRecord;
  onPress: (item: InAppNotificationRecord) => void;
}

export const CardNotification = memo(({ item, onPress }: Props) => {
  const { run } = usePressLock(2000);
  const unread = isUnread(item);
  return (
    <PressArea
      onPress={() => run(() => onPress(item))}
      style={[styles.card, unread && styles.unreadCard]}
    >
      <View style={styles.logo}>
        <View style={[styles.dot, unread && styles.unreadDot]} />
        <LogoBlack width={32} height={32} />
      </View>
      <View style={styles.texts}>
        <View style={styles.heading}>
          <H5
            textTitle={item.titleBangla}
            textStyle={[styles.title, unread && styles.unreadTitle]}
          />
          <TextSecondary textTitle={printmonthDatenotification(item)} textStyle={styles.time} />
        </View>
        <TextPrimary textTitle={getNumbersFromString(item.messageBangla)} />
      </View>
    </PressArea>
  );
});

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderColor: Settings.colorBorderGray,
    backgroundColor: Settings.backgroundGrayLight,
  },
  unreadCard: { backgroundColor: Settings.colorWhite },
  logo: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  unreadDot: { backgroundColor: Settings.colorPrimary },
  texts: { flex: 1 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1, color: Settings.colorBlack },
  unreadTitle: { color: Settings.colorPrimary },
  time: { lineHeight: 25 },
});
