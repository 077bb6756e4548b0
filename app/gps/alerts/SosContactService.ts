import { globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import type { ServiceScreen } from '#/foundation/Service';
import { GpsService } from '../GpsService';
import { isDone } from '../GpsSettingsService';
import { emergencyNumbers } from './emergencyNumbers';

/** Back to the page below, which is built anew so that it knows the number. */
const leave = (delay: number) => {
  // A notification may have led elsewhere meanwhile.
  if (navigation.currentScene() !== 'SOSNumber') return;
  navigation.pop();
  const below = navigation.currentScene();
  setTimeout(() => {
    if (navigation.currentScene() === below) navigation.refresh({ key: Math.random() });
  }, delay);
};

/** Whom the driver's emergency button calls. */
export class SosContactService extends GpsService<ServiceScreen> {
  protected feature = 'SosEmegency';

  private save(name: string, endpoint: string, contactNum: string, truck: object, delay: number) {
    const { imei_id: imeiID } = globalState.globalSingleTruck ?? {};
    return this.askTracker({
      name,
      endpoint,
      payload: { ...truck, imeiID, contactNum },
      accept: isDone,
      once: true,
      deliver: () => {
        if (imeiID) void emergencyNumbers.keep(imeiID, contactNum);
        leave(delay);
      },
    });
  }
  postApiSos(contactNum: string) {
    const truckID = globalState.globalSingleTruck?.truck_id;
    return this.save('postApiSos', 'addEmergencyContact', contactNum, { truckID }, 1000);
  }
  updateApiSos(contactNum: string) {
    return this.save('updateApiSos', 'editEmergencyContact', contactNum, {}, 1);
  }
}
