import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { i18n } from '#/foundation/i18n';
import { AppEventBus } from '#/platform/AppEventBus';
import { requestPermission } from '#/platform/permissions';
import { ModalCameraGalleryOpen } from './ModalCameraGalleryOpen';

jest.mock('#/platform/permissions', () => ({ requestPermission: jest.fn() }));

const spies = { hideModal: jest.fn(), pickSingle: jest.fn(), pickSingleWithCamera: jest.fn() };
const opened = () => [
  ...spies.pickSingle.mock.calls.map(() => 'gallery'),
  ...spies.pickSingleWithCamera.mock.calls.map(() => 'camera'),
];
const press = async (choice: 'Camera' | 'Gallery') => {
  fireEvent.press(screen.getByText(i18n(choice)));
  await act(async () => {});
};
const raisePermission = async () => {
  AppEventBus.emit('permission');
  await act(() => jest.advanceTimersByTimeAsync(300));
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['Gallery', 'blocked', ['gallery']],
  ['Camera', 'granted', ['camera']],
  ['Camera', 'blocked', ['camera']],
  ['Camera', 'failed', []],
] as const)('%s, %s: opens %j', async (choice, answer, expected) => {
  if (answer === 'failed') jest.mocked(requestPermission).mockRejectedValue(new Error());
  else jest.mocked(requestPermission).mockResolvedValue(answer);
  render(<ModalCameraGalleryOpen modalCameraGalleryVisibility {...spies} />);
  await press(choice);
  expect(spies.hideModal).toHaveBeenCalledTimes(1);
  expect(opened()).toEqual(expected);
});

test('the event "permission" repeats the last choice until a chooser is gone', async () => {
  jest.mocked(requestPermission).mockResolvedValue('granted');
  const { rerender, unmount } = render(
    <ModalCameraGalleryOpen modalCameraGalleryVisibility {...spies} />,
  );
  await raisePermission();
  expect(opened()).toEqual([]);
  await press('Gallery');
  rerender(<ModalCameraGalleryOpen {...spies} />);
  await raisePermission();
  expect(opened()).toEqual(['gallery', 'gallery']);

  AppEventBus.emit('permission');
  unmount();
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(opened()).toHaveLength(2);
});
