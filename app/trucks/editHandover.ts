import { globalState } from '#/foundation/globalState';
import type { OwnerTruckRecord } from '#/foundation/records';

/** The truck that the edit scenes are about, which take no parameters, and the list's reload. */
export const handOverTruck = (truck: OwnerTruckRecord, refreshedit?: () => void) =>
  Object.assign(globalState, {
    globaledittruck_id: truck.truck_id,
    globaleditinvalid_trucks_row_id: truck.invalid_trucks_row_id,
    globaledittruck_no: truck.truck_no,
    globaleditmodel_name: truck.model_name,
    globaleditshape: truck.shape,
    globaleditpa_reference: truck.pa_reference,
    globalrefreshedit: refreshedit,
  });

export const clearHandover = () =>
  Object.assign(globalState, {
    globaledittruck_id: '',
    globaleditinvalid_trucks_row_id: '',
    globaledittruck_no: '',
    globaleditmodel_name: '',
    globaleditshape: '',
    globaleditpa_reference: '',
    globalrefreshedit: null,
  });
