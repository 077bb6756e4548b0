import { FlatList, StyleSheet, View } from 'react-native';
import { BackIconWhite, NotificationBorder } from '#/components/icons/Icons';
import { MenuBar } from '#/components/menubars/MenuBars';
import { ModalNotificationException } from '#/components/modals/LinkNotices';
import { ModalApihiterror, ModalNoInternetConnection } from '#/components/modals/StandardDialogs';
import { commonStyle } from '#/components/styles/commonStyle';
import { Settings } from '#/components/theme/Settings';
import { H5, H6 } from '#/components/typography/Typography';
import { AnalyticsService } from '#/foundation/analytics/AnalyticsService';
import { FB_EVENT } from '#/foundation/analytics/platformEvents';
import type { StandardFields } from '#/foundation/errorRule';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { getNumbersFromString } from '#/foundation/numbers';
import { Screen, type StandardState, standardDialogs } from '../Screen';
import { CardNotification } from './CardNotification';
import {
  type InAppNotificationRecord,
  isUnread,
  keyOf,
  NotificationStore,
} from './NotificationStore';
import { openNotification } from './notificationRoutes';

interface State extends StandardState {
  notificationsList: InAppNotificationRecord[] | null;
  /** the error dialogs of a notification that could not be followed */
  tapped: StandardFields;
  outdated: InAppNotificationRecord | null;
}

const report = (stage: string, details: object) =>
  AnalyticsService.Analytics('inAppNotification', 'getNotificationsFromApi', stage, details);

/** What the phone keeps of the owner's notifications. */
export class Notification extends Screen<{}, State> {
  state: State = {
    ...standardDialogs,
    modalLoadingVisibility: true,
    notificationsList: null,
    tapped: {},
    outdated: null,
  };

  componentDidMount() {
    FB_EVENT('Notification_Page');
    void this.getNotificationsFromApi();
  }

  private show = (notificationsList: InAppNotificationRecord[]) => {
    if (!this.closed) this.setState({ notificationsList });
  };

  getNotificationsFromApi = async () => {
    const createdOn = await NotificationStore.cursor();
    report('try', { createdOn });
    try {
      const { received } = await NotificationStore.fetch();
      report('success', { createdOn, response: received });
      this.show(await NotificationStore.markSeen());
      this.after(500, this.hideModalLoading);
    } catch (error) {
      report('fail', { createdOn, error: (error as Error).message });
      this.checkErrorNetOrApi(error);
    }
  };

  onRefresh = async () => {
    this.setState({ isFetching: true });
    await this.getNotificationsFromApi();
    if (!this.closed) this.setState({ isFetching: false });
  };

  tryAgainAfterErrorOccurence = () => {
    const offline = this.state.modalNoInternetVisibility;
    this.hideStandardDialogs(() =>
      offline ? navigation.refresh({ key: Math.random() }) : navigation.pop(),
    );
  };

  onPressNotificationCard = (record: InAppNotificationRecord) => {
    if (isUnread(record)) void NotificationStore.markRead(record).then(this.show);
    const list = this;
    openNotification({
      record,
      screen: {
        get closed() {
          return list.closed;
        },
        get state() {
          return list.state.tapped;
        },
        setState: (tapped: StandardFields) => list.setState({ tapped }),
      },
      onOutdated: () => this.setState({ outdated: record }),
    });
  };

  removeOutdated = () => {
    const { outdated } = this.state;
    this.setState({ outdated: null });
    if (outdated) void NotificationStore.remove(outdated).then(this.show);
  };

  clearAllNotification = () => void NotificationStore.clear().then(this.show);

  private renderHeader(list: InAppNotificationRecord[]) {
    const unread = list.filter(isUnread).length;
    return (
      <View style={styles.header}>
        <H6
          textTitle={
            unread
              ? getNumbersFromString(unread) + i18n('Notification_Page_Unread_Notifications')
              : i18n('Notification_Page_No_Unread_Notifications')
          }
          textStyle={styles.count}
        />
        <H5
          textTitle={i18n('Notification_Page_CLEAR_ALL')}
          textStyle={styles.clear}
          onPress={this.clearAllNotification}
        />
      </View>
    );
  }

  private renderList(list: InAppNotificationRecord[]) {
    if (!list.length) {
      return (
        <View style={commonStyle.centerView}>
          <NotificationBorder width={64} height={64} opacity={0.5} />
          <H5 textTitle={i18n('Notificationspage_no_notification')} />
        </View>
      );
    }
    return (
      <>
        {this.renderHeader(list)}
        <FlatList
          data={list}
          // Counted from the end, since new ones come in front; equal ones may come twice.
          keyExtractor={(record, index) => `${keyOf(record)} ${list.length - index}`}
          renderItem={({ item }) => (
            <CardNotification item={item} onPress={this.onPressNotificationCard} />
          )}
          refreshing={this.state.isFetching}
          onRefresh={this.onRefresh}
        />
      </>
    );
  }

  render() {
    const { notificationsList, tapped, outdated } = this.state;
    return (
      <View style={commonStyle.pageView}>
        <MenuBar
          leftIcon={<BackIconWhite />}
          onPress={this.menuBackPress}
          title={i18n('Notification_Menubar')}
        />
        {notificationsList && this.renderList(notificationsList)}
        {this.renderStandardDialogs()}
        <ModalApihiterror
          apihiterror={tapped.modalApiHitErrorVisibility}
          apierrortryagain={() => this.setState({ tapped: {} })}
        />
        <ModalNoInternetConnection
          nonet={tapped.modalNoInternetVisibility}
          nonettryagain={() => this.setState({ tapped: {} }, () => navigation.reset('ScreenRoute'))}
        />
        <ModalNotificationException
          notification={!!outdated}
          notificationError={this.removeOutdated}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderColor: Settings.colorBorderGray,
  },
  count: { flexShrink: 1 },
  clear: { color: Settings.colorPrimary, fontWeight: 'bold' },
});
