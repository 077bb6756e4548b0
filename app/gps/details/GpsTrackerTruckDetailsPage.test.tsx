import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { i18n } from '#/foundation/i18n';
import { navigation } from '#/foundation/navigation';
import { showToast } from '#/platform/toast';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { GpsTrackerTruckDetailsPage } from './GpsTrackerTruckDetailsPage';
import { GpsTrackerTruckDetailsSettingsTab } from './GpsTrackerTruckDetailsSettingsTab';

jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));

const backend = useBackend();
const stops = 'POST qorvanGPS/stopInfo';
const stopFor = (stoppedFor: string) => ({ stopInfo: [{ _id: 'a', stoppedFor }] });

beforeEach(() => {
  backend.signIn();
  globalState.lan = 'eng';
  globalState.globalSingleTruck = { imei_id: 1 };
});

it('shows the stops of the truck that the live map has changed to, whichever come last', async () => {
  let answerFirst = (_: object) => {};
  backend.answer(stops, ({ body }) =>
    body.imeiID === 1
      ? new Promise<object>((resolve) => {
          answerFirst = resolve;
        })
      : stopFor('0:22:00'),
  );
  const { rerender } = renderScreen(<GpsTrackerTruckDetailsPage imeiID={1} />);
  await waitFor(() => expect(backend.sentTo(stops)).toHaveLength(1));
  rerender(<GpsTrackerTruckDetailsPage imeiID={2} />);
  await screen.findByText('22 Min');
  await act(async () => {
    answerFirst(stopFor('0:11:00'));
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  screen.getByText('22 Min');

  fireEvent.press(screen.getByText('Playback'));
  expect(navigation.push).toHaveBeenCalledWith('GpsPlayBackMap');
});

it('opens on the settings when it is told to, and asks again for stops that failed meanwhile', async () => {
  backend.answer(stops, { status: 500 });
  renderScreen(<GpsTrackerTruckDetailsPage imeiID={1} tabStatus="settingsTab" />);
  screen.getByText('Geofencing');
  await waitFor(() => expect(backend.sentTo(stops)).toHaveLength(1));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(screen.queryByText(i18n('ModalApi_error_tryagain'))).toBeNull();
  backend.answer(stops, { body: { stopInfo: 'vehicle did not start' } });
  fireEvent.press(screen.getByText('History'));
  await screen.findByText('No history');
});

it.each([
  ['the device has followed', [77, 0], ['77', 1], 1],
  ['another truck is shown', [77, 0], [78, 1], 0],
  ['the first fix comes', [77, null], [77, 1], 0],
  ['a fix leaves it out', [77, 1], [77, null], 0],
] as const)("tells of the engine's lock or not when %s", (_, before, after, news) => {
  jest.mocked(showToast).mockClear();
  jest.spyOn(navigation, 'currentScene').mockReturnValue('GpsActiveMap');
  const tab = ([imeiID, engineLocked]: readonly [number | string, number | null]) => (
    <GpsTrackerTruckDetailsSettingsTab
      shareCount={0}
      truckShareType="own"
      {...{ imeiID, engineLocked }}
    />
  );
  const { rerender } = renderScreen(tab(before));
  rerender(tab(after));
  expect(showToast).toHaveBeenCalledTimes(news);
});
