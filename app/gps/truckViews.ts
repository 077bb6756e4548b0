import { getDateTimeMinute, getTimeMinute } from '#/foundation/dates';
import { globalState } from '#/foundation/globalState';
import { getGpsTrackerIgnitionStatus, getGpsTrackerTruckStatus } from '#/foundation/gpsHelpers';
import { navigation } from '#/foundation/navigation';
import type { GpsTruckRecord, Id } from '#/foundation/records';
import type { GpsDayMileage, GpsEngineOffTime, GpsTruckInfo, GpsTruckView } from './records';
import { liveSource } from './source';

// The demonstration has words in place of times.

/** "Today, 3:10 in the afternoon, Savar" */
export const lastUpdateOf = (time?: string, address?: string) =>
  [getDateTimeMinute(time) ?? time, address].filter(Boolean).join(', ');

export const mileageOf = ({ daysMileage, lastMileageCalculationTime }: GpsDayMileage = {}) => {
  const isKnown = Number(daysMileage) > 0;
  return {
    daysMileage: isKnown ? Number(daysMileage) : null,
    lastMileageCalculationTime:
      (isKnown && (getTimeMinute(lastMileageCalculationTime) || lastMileageCalculationTime)) ||
      null,
  };
};

export const engineOffTimeOf = ({ engine_off_time }: GpsEngineOffTime = {}) =>
  (getDateTimeMinute(engine_off_time) ?? engine_off_time) || null;

const viewOf = (truck: GpsTruckRecord): GpsTruckView => {
  const { locationData: fix, packageData } = truck;
  return {
    truckId: truck.truck_id,
    truckNumber: truck.truck_no,
    truckType: truck.truck_categrory,
    truckModel: truck.model_name || truck.model,
    truckSpeed: fix?.speed,
    ignition: getGpsTrackerIgnitionStatus(fix?.engine_status),
    packageType: packageData?.package_type,
    engineLocked: fix?.engine_locked,
    imei_id: truck.imei_id ?? fix?.imei_id,
    truckStatus: getGpsTrackerTruckStatus(truck),
    engineStatus: fix?.engine_status,
    updatedOn: truck.updated_on,
    gsmStrength: fix?.gsm_strength,
    gpsTracking: fix?.gps_tracking,
  };
};

/** A truck as the list of trucks knows it. */
export const truckViewOf = viewOf;

/** A truck as the answer about that one truck has it, which may name others too. */
export const truckViewOfInfo = (info: GpsTruckInfo, truckId: Id | undefined): GpsTruckView => {
  const [fix] = info.GPSData ?? [];
  const trucks = info.truckData ?? [];
  const truck = trucks.find(({ truck_id }) => String(truck_id) === String(truckId)) ?? trucks[0];
  if (!fix || !truck) throw new Error('the answer has no truck');
  return {
    ...viewOf({ ...truck, locationData: fix, packageData: info.packageData?.[0] }),
    imei_id: fix.imei_id,
    updatedOn: fix.updated_on,
    spyVoiceNo: truck.gps_phone_number,
    lastUpdate: lastUpdateOf(fix.updated_on, info.addressData?.[0]?.adressNameBangla),
  };
};

/** Where a package of the tracker is renewed; a truck without one leads nowhere. */
export const redirectToPackageRenewPage = (truck?: GpsTruckRecord | null) => {
  if (!truck?.packageData) return;
  const isStandard = truck.packageData.package_type === 'standard';
  navigation.push('StandardPackage', {
    ...(isStandard && { tabInitialPage: 1 }),
    selectedTruck: truck,
    renew: isStandard,
  });
};

const mostShares = 10;

/** The owner's trucks that he may still let others watch. */
export const getTruckListForGpsAccessShare = () =>
  globalState.globalGpsTruckData.filter(
    (truck) =>
      !truck.shared_id &&
      !(Number(truck.share_count) >= mostShares) &&
      !['expired', 'new'].includes(getGpsTrackerTruckStatus(truck) ?? ''),
  );

export const openLiveMap = (view: GpsTruckView, tabStatus?: string, source = liveSource) =>
  navigation.push(source.scene('GpsActiveMap'), { singleTruckObeject: view, tabStatus });
