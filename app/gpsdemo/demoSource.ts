import { globalState } from '#/foundation/globalState';
import type { GpsTruckRecord } from '#/foundation/records';
import { GpsTruckService } from '#/gps/GpsTruckService';
import { type GpsSource, liveSource } from '#/gps/source';
import { GpsDemoData, standingTruck } from './GpsDemoData';

const noon = 'আজকে, দুপুর ১২:৩০ টা';

const isSample = (truck: GpsTruckRecord | null) =>
  GpsDemoData.truckData.some(({ truck_no }) => truck_no === truck?.truck_no);

/** The tracker's screens are about no sample truck any more. */
export const leaveTrucks = () => {
  if (isSample(globalState.globalSingleTruck)) globalState.globalSingleTruck = null;
};

const withTimes = ({ GPSData, ...info }: typeof GpsDemoData.truckInfo1) => ({
  ...info,
  GPSData: GPSData.map((fix) => ({ ...fix, updated_on: noon })),
});

/** Where a sample truck stood in the day that it shows. */
export const stopsOf = (truckNumber?: string) =>
  truckNumber === standingTruck ? GpsDemoData.stopInfo1 : GpsDemoData.stopInfo2;
const stops = [...GpsDemoData.stopInfo1.stopInfo, ...GpsDemoData.stopInfo2.stopInfo];

/** The sample trucks, in a screen of the real ones: the driving one sets out when it opens. */
export const makeDemoSource = (): GpsSource => {
  let lookedAt: string | undefined;
  /**
   * Both trucks have one device, so the one that is looked at tells them apart; or was, while a
   * notification has led to a real one.
   */
  const truckNumber = () => {
    const truck = globalState.globalSingleTruck;
    if (isSample(truck)) lookedAt = truck?.truck_no;
    return lookedAt;
  };
  const stands = () => truckNumber() === standingTruck;

  let driven = 0;
  /** How far the truck has come on its way, a place further with each question. */
  const nextFix = () => {
    const track = GpsDemoData.LocationInfoAgainstImeiIDs;
    if (stands()) {
      driven = 0;
      const { engine_status, gsm_strength, gps_tracking } = GpsDemoData.truckInfo1.GPSData[0];
      return {
        latitude: 23.78812,
        longitude: 90.397517,
        speed: 0,
        engine_status,
        gsm_strength,
        gps_tracking,
      };
    }
    driven = Math.min(driven + 1, track.length);
    return { ...track[driven - 1], speed: 70 };
  };

  const answers: Record<string, (payload: any) => unknown> = {
    truckInfoByOwnerID: () => ({ truckData: GpsDemoData.truckData }),
    truckInfo: () => withTimes(stands() ? GpsDemoData.truckInfo1 : GpsDemoData.truckInfo2),
    getMileageAgainstImeiID: () => ({ daysMileage: 50, lastMileageCalculationTime: 'আজকে, ৬:০০' }),
    lastStopTime: () => ({ engine_off_time: '৩ সেপ্টেম্বর দুপুর ৩:২০ টা' }),
    locationInfoAgainstImeiIDs: () => [{ ...nextFix(), updated_on: noon }],
    stopInfo: () => stopsOf(truckNumber()),
    stopAddressInfo: ({ docID }) => stops.find(({ _id }) => _id === docID),
    getGeofencing: () => GpsDemoData.Geofence,
    getInAppNotifications: () => GpsDemoData.gpsNotifications,
  };

  const source: GpsSource = {
    isDemo: true,
    // The other lists are made of them below.
    trucks: {
      globaltruckData: GpsDemoData.truckData,
      globalGpsTruckData: GpsDemoData.truckData,
      globalAllTrucksWithImeiId: [],
      globalMarkers: [],
      globalImeiIDList: [],
      globalTruckNumberList: [],
      globalTruckNumberWithStatusList: [],
    },
    ask: async (endpoint, payload) => {
      if (endpoint === 'getAlertStatus') return liveSource.ask(endpoint, payload);
      // React Native's Response has no `json` to make one with.
      if (answers[endpoint]) return new Response(JSON.stringify(answers[endpoint](payload)));
      // Nothing that is done here may reach a real truck.
      throw new Error(`the demonstration has no ${endpoint}`);
    },
    // Each has a twin, which takes the same.
    scene: (key) => `${key}Demo` as typeof key,
  };
  new GpsTruckService({}, '', source).getMerkerList(GpsDemoData.truckData);
  return source;
};
