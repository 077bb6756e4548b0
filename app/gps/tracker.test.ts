import { withoutRepeatedGeofences } from './alerts';
import { snapPointsOf } from './live/snapPoints';
import type { GpsNotification } from './records';
import { truckViewOfInfo } from './truckViews';

test('a run of alerts about one area counts once, and each change of direction again', () => {
  const alert = (
    alert_type: any,
    intent_id: number,
    createdOn = '2026-01-01',
  ): GpsNotification => ({
    _id: '',
    alert_type,
    intent_id,
    createdOn,
  });
  const kept = withoutRepeatedGeofences([
    alert('geofence_in', 1),
    alert('geofence_in', 1),
    alert('engine_on', 1),
    alert('geofence_out', 1),
    alert('geofence_in', 1),
    alert('geofence_in', 2),
    alert('engine_on', 1),
    alert('engine_on', 1, ''),
  ]);
  expect(kept.map(({ alert_type, intent_id }) => `${alert_type} ${intent_id}`)).toEqual([
    'geofence_in 1',
    'engine_on 1',
    'geofence_out 1',
    'geofence_in 1',
    'geofence_in 2',
    'engine_on 1',
  ]);
});

test.each([
  [800, [755, 254, 80]],
  [810, [820, 257, 80]],
])('the sheet over the map rests in a window of %d points at %p', (height, points) => {
  expect(snapPointsOf(height)).toEqual(points);
});

test('of several trucks with one device the one that was asked about is shown', () => {
  const info = {
    GPSData: [{ imei_id: 7, latitude: 23, longitude: 90, speed: 12 }],
    truckData: [
      { truck_id: 1, truck_no: 'a' },
      { truck_id: 2, truck_no: 'b' },
    ],
    packageData: [{ package_id: 1, purchase_status: 'active' as const }],
  };
  expect(truckViewOfInfo(info, '2').truckNumber).toBe('b');
  expect(truckViewOfInfo(info, 9).truckNumber).toBe('a');
  expect(() => truckViewOfInfo({}, 1)).toThrow();
});
