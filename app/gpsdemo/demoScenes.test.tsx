import { screen } from '@testing-library/react-native';
import { applyLogoutDefaults, globalState } from '#/foundation/globalState';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { GpsTrackerLandingPageDemo } from './demoScenes';

const backend = useBackend();
const own = [{ truck_id: 7 }];

it.each([
  ['finds his own trucks again', () => undefined, own],
  ['leaves none to whoever signs in next', applyLogoutDefaults, []],
])('an owner who leaves the demonstration %s', async (_, leave, left) => {
  backend.signIn();
  globalState.globaltruckData = own;
  const { unmount } = renderScreen(<GpsTrackerLandingPageDemo />);
  await screen.findAllByText('DM NA 0001');
  expect(globalState.globaltruckData).toHaveLength(2);
  leave();
  unmount();
  expect(globalState.globaltruckData).toEqual(left);
});
