import { navigation, routing } from '#/foundation/navigation';
import { madeUp } from '#/testing/madeUpScenes';
import {
  navigateToTripDetailsAfterTruckOrDriverChanges as navigateBack,
  showActiveTrips,
  type TripChange,
} from './returnToTrip';

const [home, list] = ['ScreenRoute', 'HomeActiveTrips'];
const [confirm, active] = ['TripDetailsVendorConfirm', 'TripDetailsVendorActive'];
const finished = 'TripDetailsVendorFinished';
const [truck, newTruck] = ['VendorAddTruck', 'VendorAddNewTruckInTrip'];
const [driver, details] = ['VendorAddDriverInTrip', 'VendorAddUpdateDriverFromDetails'];

const walk = (...scenes: string[]) => {
  routing.start([home, list, confirm, active, finished, truck, newTruck, driver, details], home);
  for (const scene of scenes) madeUp.push(scene, { item: 'old' });
};
const open = () => navigation.routes().map(({ name }) => name);

it.each<[TripChange, object, string[], string[], string | undefined]>([
  ['sentAfterTruckAdd', {}, [list, confirm, truck, driver], [list, active], 'truckAdded'],
  ['sentAfterTruckAdd', {}, [list, truck, newTruck, driver], [list, active], 'truckAdded'],
  [
    'sentAfterTruckUpdate',
    { bid_status: '', booking_status: 'active' },
    [list, active, truck, newTruck],
    [list, active],
    'truckUpdated',
  ],
  [
    'sentAfterDriverUpdate',
    { bid_status: 'finished' },
    [finished, details],
    [finished],
    'driverUpdated',
  ],
  // The status of the bid counts first, even if no scene shows it.
  [
    'sentAfterDriverUpdate',
    { bid_status: 'in_review', booking_status: 'active' },
    [active, details],
    [],
    undefined,
  ],
  ['sentAfterDriverUpdate', { bid_status: 'cancel' }, [active, details], [], undefined],
])('after %s of %j', (change, status, road, left, updatedData) => {
  const item = { request_id: 5, tripType: 'sfp', ...status };
  walk(...road);
  navigateBack(item, change);
  expect(open()).toEqual([home, ...left]);
  if (!updatedData) return;
  const news = { item, tripType: 'sfp', [change]: true, updatedData };
  expect(navigation.routes().at(-1)?.params).toMatchObject(news);
});

it('finds the trips under way, also where a notification has led past them', () => {
  walk(list, confirm, truck);
  showActiveTrips();
  expect(open()).toEqual([home, list]);
  expect(navigation.routes().at(-1)?.params?.key).toBeDefined();
  walk(confirm, truck);
  showActiveTrips();
  expect(open()).toEqual([home, list]);
});
