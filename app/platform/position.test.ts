import { getCurrentPositionAsync, watchPositionAsync } from 'expo-location';
import { currentPosition, watchPosition } from './position';

jest.mock('expo-location', () => ({
  Accuracy: {},
  getCurrentPositionAsync: jest.fn(() => new Promise(() => undefined)),
  watchPositionAsync: jest.fn(),
}));

it('fails if no position arrives in time', async () => {
  await expect(currentPosition({ highAccuracy: true, timeout: 20 })).rejects.toThrow('in time');
  expect(getCurrentPositionAsync).toHaveBeenCalled();
});

it('ends a watch that was removed before the phone had started it', async () => {
  const remove = jest.fn();
  const onPosition = jest.fn();
  jest.mocked(watchPositionAsync).mockImplementation(async (_, report) => {
    await null;
    report({ coords: {}, timestamp: 0 } as any);
    return { remove };
  });
  watchPosition({ distance: 100 }, onPosition, jest.fn()).remove();
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(remove).toHaveBeenCalled();
  expect(onPosition).not.toHaveBeenCalled();
});
