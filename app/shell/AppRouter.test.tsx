import { act, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigation } from '#/foundation/navigation';
import { AppEventBus } from '#/platform/AppEventBus';
import { AppRouter } from './AppRouter';

jest.mock('./scenes', () => {
  const { Text } = require('react-native');
  const scene = (name: string) => async () => ({
    [name]: ({ item }: { item?: string }) => <Text>{`${name} ${item}`}</Text>,
  });
  const keys = ['Authentication', 'GpsTrackerLandingPage', 'Profile', 'Help'];
  return {
    scenes: Object.fromEntries(keys.map((key) => [key, scene(key)])),
    screenNameOf: (key: string) => key,
  };
});

const mockHomes = { built: 0 };
jest.mock('./DrawerScene', () => {
  const { useEffect } = require('react');
  const Home = () => {
    useEffect(() => {
      mockHomes.built += 1;
      return () => {
        mockHomes.built -= 1;
      };
    }, []);
    return null;
  };
  return { __esModule: true, default: Home };
});

const go = async (step: () => void) => {
  act(step);
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  return navigation.routes().map(({ name }) => name);
};
const bars = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 24, left: 0, right: 0, bottom: 0 },
};
const start = () =>
  render(
    <SafeAreaProvider initialMetrics={bars}>
      <AppRouter />
    </SafeAreaProvider>,
  );

test('whatever leads home leaves one Home and nothing else', async () => {
  start();
  await go(() => {});
  expect(await go(() => navigation.replace('ScreenRoute'))).toEqual(['ScreenRoute']);
  const ways = [
    () => navigation.push('ScreenRoute'),
    () => navigation.replace('Home'),
    () => AppEventBus.emit('BackPressed'),
  ];
  for (const goHome of ways) {
    await go(() => navigation.push('GpsTrackerLandingPage'));
    expect(mockHomes.built).toBe(1);
    expect(await go(goHome)).toEqual(['ScreenRoute']);
    expect(mockHomes.built).toBe(1);
  }
});

test('a scene gets its parameters, new ones too, and keeps the stack below', async () => {
  start();
  await go(() => navigation.reset('ScreenRoute'));
  await go(() => navigation.push('Profile', { item: 'A' }));
  expect(screen.getByText('Profile A')).toBeTruthy();
  await go(() => navigation.refresh({ item: 'B' }));
  expect(screen.getByText('Profile B')).toBeTruthy();
  await go(() => navigation.push('Help'));
  expect(await go(() => navigation.popTo('Profile'))).toEqual(['ScreenRoute', 'Profile']);
  await go(() => navigation.pop());
  expect(await go(() => navigation.pop())).toEqual(['ScreenRoute']);
});
