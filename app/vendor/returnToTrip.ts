import { ownScene } from '#/foundation/navigation';
import type { TripRecord } from '#/foundation/records';
import { AppEventBus } from '#/platform/AppEventBus';
import { routesUpTo, showList } from '#/trips/ways';

const changes = {
  sentAfterTruckAdd: 'truckAdded',
  sentAfterTruckUpdate: 'truckUpdated',
  sentAfterDriverUpdate: 'driverUpdated',
} as const;
export type TripChange = keyof typeof changes;

/**
 * Leaves the scenes, up to this one, that give a trip its truck and driver. What is left is the page of
 * the trip, or the first of them where a list has led there.
 */
const leaveAssignment = (routeKey: string | undefined) => {
  const routes = routesUpTo(routeKey);
  const opener = routes.findLastIndex(({ name }) => !name.startsWith('VendorAdd'));
  const isPage = routes[opener]?.name.startsWith('TripDetailsVendor');
  const [left, ...above] = routes.slice(isPage ? opener : opener + 1);
  for (const { key } of above) ownScene(key).close();
  return left?.key;
};

/** Back to the details of a trip, which load it anew and show what has changed. */
export const navigateToTripDetailsAfterTruckOrDriverChanges = (
  routeKey: string | undefined,
  item: TripRecord,
  change: TripChange,
) => {
  const details = ownScene(leaveAssignment(routeKey));
  const parameters = {
    item,
    tripType: item.tripType,
    [change]: true,
    updatedData: changes[change],
  };
  // With its truck the trip has got under way, whatever its record says.
  if (change === 'sentAfterTruckAdd') details.replace('TripDetailsVendorActive', parameters);
  else details.refresh({ ...parameters, key: Math.random() });
};

/** To the trips under way, for one that is not among them any more. */
export const showActiveTrips = (routeKey: string | undefined) => {
  AppEventBus.emit('updateActiveTripList');
  showList(leaveAssignment(routeKey), 'HomeActiveTrips');
};
