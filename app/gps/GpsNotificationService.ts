import { backEndTime } from '#/foundation/dates';
import { globalState } from '#/foundation/globalState';
import { anything, isRecord, type ServiceScreen } from '#/foundation/Service';
import { StorageHelper, storage } from '#/foundation/storage';
import { GpsService } from './GpsService';
import type { GpsNotification } from './records';

interface GpsNotificationScreen extends ServiceScreen {
  /** with the time from which on they were asked for */
  doneFetchingNotficationData?: (alerts: GpsNotification[], since: string) => void;
}

const firstLookBack = -20_000;

/** What the devices have warned of since somebody looked last. */
export class GpsNotificationService extends GpsService<GpsNotificationScreen> {
  protected feature = 'Notifications';

  async getGpsInAppNotifications({ silent = false } = {}) {
    let since = await storage.get<string>('lastNotificationTimeForGps').catch(() => null);
    if (!since) {
      since = backEndTime(firstLookBack);
      if (!this.source.isDemo) void StorageHelper.storeLastNotificationTimeForGps(since);
    }
    const createdOn = since;
    return this.run<unknown>({
      name: 'getGpsInAppNotifications',
      label: 'getGpsInAppNotifications',
      endpoint: 'getInAppNotifications',
      payload: { createdOn, imeiIDs: globalState.globalImeiIDList },
      send: this.source.ask,
      // Whatever else it says, there are no new ones in it.
      accept: anything,
      deliver: (answer) => {
        const alerts = Array.isArray(answer) ? answer.filter(isRecord) : [];
        this.ctx.doneFetchingNotficationData?.(alerts, createdOn);
      },
      silent,
    });
  }
}
