import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { i18n } from '#/foundation/i18n';
import { AppEventBus } from '#/platform/AppEventBus';
import { renderScreen } from '#/testing/renderScreen';
import { useBackend } from '#/testing/useBackend';
import { GpsTrackerEngineLockOrUnlock } from './GpsTrackerEngineLockOrUnlock';
import { pendingCommands } from './pendingCommands';

jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));

const backend = useBackend();
const endpoint = 'POST qorvanGPS/updateEngineStatus';
const imeiID = 77;

beforeEach(async () => {
  backend.signIn();
  await pendingCommands.drop(imeiID);
});

const command = async (action: 'লক' | 'আনলক') => {
  fireEvent.press(screen.getByText(`ইঞ্জিন ${action} করতে চান?`));
  await screen.findByText(`ইঞ্জিন ${action} করুন`);
  // The button takes no press that soon follows another, be it of the test before.
  await waitFor(() => {
    const button = screen.queryByText(`ইঞ্জিন ${action} করুন`);
    if (button) fireEvent.press(button);
    expect(button).toBeNull();
  });
};
const lock = () => {
  renderScreen(<GpsTrackerEngineLockOrUnlock imeiID={imeiID} />);
  return command('লক');
};

it('waits for the truck to follow, and hears of no other truck', async () => {
  backend.answer(endpoint, { body: { responseCode: 1000 } });
  await lock();
  await screen.findByText('ইঞ্জিন লক হচ্ছে');
  expect(backend.sentTo(endpoint)).toEqual([{ imei_id: 77, engine_locked: 1, source: 'app' }]);

  const tell = (imei: unknown) =>
    act(async () => {
      AppEventBus.emit('gpsLockUnlockStatusUpdated', { imeiID: imei, engineLocked: 1 });
    });
  await tell(78);
  screen.getByText('ইঞ্জিন লক হচ্ছে');
  await tell('77');
  await screen.findByText('এখন ইঞ্জিন লক আছে');
  expect(await pendingCommands.of(imeiID)).toBeUndefined();
});

it.each([
  ['was refused', () => backend.answer(endpoint, { body: { responseCode: 4000 } })],
  ['never left the phone', () => backend.setOnline(false)],
])('waits for nothing when the command %s', async (_, fail) => {
  fail();
  await lock();
  await waitFor(async () => expect(await pendingCommands.of(imeiID)).toBeUndefined());
  await screen.findByText('এখন ইঞ্জিন আনলক আছে');
});

it('still waits for an accepted command when the one that should undo it was refused', async () => {
  await pendingCommands.keep(imeiID, 1);
  backend.answer(endpoint, { body: { responseCode: 4000 } });
  renderScreen(<GpsTrackerEngineLockOrUnlock imeiID={imeiID} />);
  await screen.findByText('ইঞ্জিন লক হচ্ছে');
  await command('আনলক');
  fireEvent.press(await screen.findByText(i18n('ModalApi_error_tryagain')));
  screen.getByText('ইঞ্জিন লক হচ্ছে');
  expect(await pendingCommands.of(imeiID)).toBe(1);
});
