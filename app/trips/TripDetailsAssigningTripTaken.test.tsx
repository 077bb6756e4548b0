import { fireEvent, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { navigation, SceneRoute } from '#/foundation/navigation';
import { AppEventBus } from '#/platform/AppEventBus';
import { renderScreen } from '#/testing/renderScreen';
import { TripDetailsAssigningTripTaken } from './TripDetailsAssigningTripTaken';

const vendor = 'TripDetailsVendorBidOngoing';
const advice = /^Accept a trip/;

beforeEach(() => {
  globalState.lan = 'eng';
});
afterEach(() => jest.restoreAllMocks());

// The router has popped the page by the time that the page hears of the key.
it.each([
  ['a vendor order opened from the board', vendor, ['HomeAllTrips', vendor], 'popTo'],
  ['a vendor order opened from elsewhere', vendor, ['ScreenRoute', vendor], 'replace'],
  ['a vendor order, under another scene', vendor, [vendor, 'page'], undefined],
  ['any other trip', undefined, ['HomeAllTrips'], undefined],
] as const)('the back key on the page of %s', (_, from, left, way) => {
  renderScreen(
    <SceneRoute value="page">
      <TripDetailsAssigningTripTaken from={from} />
    </SceneRoute>,
  );
  const routes = left.map((name) => ({ key: name, name }));
  jest.spyOn(navigation, 'routes').mockReturnValue(routes);
  AppEventBus.emit('BackPressed');
  for (const one of ['pop', 'popTo', 'replace'] as const) {
    expect(navigation[one]).toHaveBeenCalledTimes(one === way ? 1 : 0);
  }
});

it.each([
  [{}, 'You are too late!', true],
  [{ from: 'TripLinkShare', subTitle: '', showFooter: true }, 'You are too late!', true],
  [{ from: 'TripLinkShare', subTitle: 'Not for you' }, 'Not for you', false],
])('opened with %j', (props, text, advises) => {
  renderScreen(<TripDetailsAssigningTripTaken {...props} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(!!screen.queryByText(advice)).toBe(advises);
  fireEvent(screen.getByText('Find another trip'), 'pressIn');
  expect(navigation.replace).toHaveBeenCalledWith('HomeAllTrips');
});

it('leads back to the board below it instead of laying a second one on top', () => {
  renderScreen(<TripDetailsAssigningTripTaken />);
  const routes = ['HomeAllTrips', 'page'].map((name) => ({ key: name, name }));
  jest.spyOn(navigation, 'routes').mockReturnValue(routes);
  fireEvent(screen.getByText('Find another trip'), 'pressIn');
  expect(navigation.popTo).toHaveBeenCalledWith('HomeAllTrips', { key: expect.any(Number) });
  expect(navigation.replace).not.toHaveBeenCalled();
});
