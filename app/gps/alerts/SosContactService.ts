import { globalState } from '#/foundation/globalState';
import type { ServiceScreen } from '#/foundation/Service';
import { GpsService } from '../GpsService';
import { isDone } from '../GpsSettingsService';
import { emergencyNumbers } from './emergencyNumbers';

interface SosScreen extends ServiceScreen {
  numberSaved: () => void;
}

/** Whom the driver's emergency button calls. */
export class SosContactService extends GpsService<SosScreen> {
  protected feature = 'SosEmegency';

  private save(name: string, endpoint: string, contactNum: string, truck: object) {
    const { imei_id: imeiID } = globalState.globalSingleTruck ?? {};
    return this.askTracker({
      name,
      endpoint,
      payload: { ...truck, imeiID, contactNum },
      accept: isDone,
      once: true,
      deliver: async () => {
        if (imeiID) await emergencyNumbers.keep(imeiID, contactNum);
        this.ctx.numberSaved();
      },
    });
  }
  postApiSos(contactNum: string) {
    const truckID = globalState.globalSingleTruck?.truck_id;
    return this.save('postApiSos', 'addEmergencyContact', contactNum, { truckID });
  }
  updateApiSos(contactNum: string) {
    return this.save('updateApiSos', 'editEmergencyContact', contactNum, {});
  }
}
