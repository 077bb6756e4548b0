import type { Screen } from '#/base/Screen';
import { globalState } from '#/foundation/globalState';

/** What the page sets is for the truck that it was opened for: a notification may have led to another and back. */
export const keepTruck = (screen: Pick<Screen, 'onFocus'>) => {
  const truck = globalState.globalSingleTruck;
  screen.onFocus(() => {
    if (globalState.globalSingleTruck?.truck_id === truck?.truck_id) return;
    globalState.globalSingleTruck = truck;
  });
};
