import { navigation, replaceRouterScence } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';

const changes = {
  sentAfterTruckAdd: 'truckAdded',
  sentAfterTruckUpdate: 'truckUpdated',
  sentAfterDriverUpdate: 'driverUpdated',
} as const;
export type TripChange = keyof typeof changes;

const detailsScenes = {
  active: 'TripDetailsVendorActive',
  cancel: 'TripDetailsVendorCancelled',
  finished: 'TripDetailsVendorFinished',
} as const;

const isOpen = (scene: string) => navigation.routes().some(({ name }) => name === scene);

/** Back to the details of a trip, which load it anew and show what has changed. */
export const navigateToTripDetailsAfterTruckOrDriverChanges = (
  item: TripRecord,
  change: TripChange,
) => {
  const { tripType, bid_status, booking_status } = item;
  const parameters = { item, tripType, [change]: true, updatedData: changes[change] };
  if (change === 'sentAfterTruckAdd') {
    // With its truck the trip has got under way, whatever its record says.
    const waiting = 'TripDetailsVendorConfirm';
    navigation.popTo(isOpen(waiting) ? waiting : 'VendorAddTruck');
    replaceRouterScence('TripDetailsVendorActive', parameters);
    return;
  }
  const scene = detailsScenes[(bid_status || booking_status) as keyof typeof detailsScenes];
  if (isOpen(scene)) navigation.popTo(scene, { ...parameters, key: Math.random() });
  else navigation.reset('ScreenRoute');
};

/** To the trips under way, for one that is not among them any more. */
export const showActiveTrips = () => {
  const list = 'HomeActiveTrips';
  if (isOpen(list)) navigation.popTo(list, { key: Math.random() });
  else {
    // A notification has put the trip in its place.
    navigation.reset('ScreenRoute');
    navigation.push(list);
  }
};
