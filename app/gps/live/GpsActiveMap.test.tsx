import { act, waitFor } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { routing } from '#/foundation/navigation';
import { AppEventBus } from '#/platform/AppEventBus';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { GpsActiveMap } from './GpsActiveMap';

const backend = useBackend();
const fixes = 'POST qorvanGPS/locationInfoAgainstImeiIDs';
const asked = () => backend.sentTo(fixes).length;

/** Another scene over the map, or none. */
const cover = (scene?: string) => {
  if (scene) routing.start([scene], scene);
  else routing.stop();
  routing.drawn();
};
afterEach(() => cover());

it.each([
  ['Notification', 0],
  ['GpsTrackerEngineLockOrUnlock', 1],
])('under %s it asks for %d places, and then goes on at once', async (scene, below) => {
  backend.signIn();
  globalState.globalSingleTruck = { truck_id: 1, packageData: { package_type: 'basic' } };
  let marker: unknown;
  const listener = AppEventBus.addListener('runNextTransition', (moved) => {
    marker = moved;
  });
  backend.answer(fixes, { body: [{ latitude: 23.9, longitude: 90.4, speed: 0 }] });
  const known = {
    truckId: 1,
    imei_id: 1,
    lastUpdate: '',
    daysMileage: null,
    engineOffTime: null,
  };
  const { unmount } = renderScreen(<GpsActiveMap singleTruckObeject={known} />);
  await waitFor(() => expect(asked()).toBe(2));

  cover(scene);
  await act(async () => {
    AppEventBus.emit('runNextTransition', marker);
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  expect(asked()).toBe(2 + below);
  cover();
  if (!below) await waitFor(() => expect(asked()).toBe(3));
  unmount();
  listener.remove();
});
