import { fireEvent, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { GpsTrackerLandingPageDemo } from './demoScenes';

const backend = useBackend();

it('shows the sample trucks, but not among those of the owner', async () => {
  backend.signIn();
  const own = [{ truck_id: 7 }];
  globalState.globaltruckData = own;
  const { unmount } = renderScreen(<GpsTrackerLandingPageDemo />);
  await screen.findAllByText('DM NA 0001');
  fireEvent(screen.getByText('লিস্ট'), 'pressIn');
  fireEvent.press(screen.getAllByText('ট্র্যাক করুন')[1]);
  expect(globalState.globalSingleTruck?.truck_no).toBe('DM NA 0001');
  expect([globalState.globaltruckData, globalState.globalMarkers]).toEqual([own, []]);
  unmount();
  expect(globalState.globalSingleTruck).toBeNull();
});
