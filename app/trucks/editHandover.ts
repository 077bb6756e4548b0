import { globalState } from '#/foundation/globalState';
import type { OwnerTruckRecord } from '#/foundation/records';

interface ListReloads {
  /** a while later, when what was sent has arrived */
  refreshiftruckadd?: () => void;
  /** at once */
  refreshedit?: () => void;
}

/** The truck that the edit scenes are about, which take no parameters. */
export const handOverTruck = (truck: OwnerTruckRecord, reloads: ListReloads) =>
  Object.assign(globalState, {
    globaledittruck_id: truck.truck_id,
    globaleditinvalid_trucks_row_id: truck.invalid_trucks_row_id,
    globaledittruck_no: truck.truck_no,
    globaleditmodel_name: truck.model_name,
    globaleditshape: truck.shape,
    globaleditpa_reference: truck.pa_reference,
    globaleditrefreshiftruckadd: reloads.refreshiftruckadd,
    globalrefreshedit: reloads.refreshedit,
  });

export const clearHandover = () =>
  Object.assign(globalState, {
    globaledittruck_id: '',
    globaleditinvalid_trucks_row_id: '',
    globaledittruck_no: '',
    globaleditmodel_name: '',
    globaleditshape: '',
    globaleditpa_reference: '',
    globaleditrefreshiftruckadd: null,
    globalrefreshedit: null,
  });
