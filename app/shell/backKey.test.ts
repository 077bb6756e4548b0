import { globalState } from '#/foundation/globalState';
import { navigation } from '#/foundation/navigation';
import { exitApplication } from '#/platform/exitApplication';
import { handleBackButtonClick } from './backKey';

jest.mock('#/platform/exitApplication', () => ({ exitApplication: jest.fn() }));
jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));
jest.mock('#/foundation/analytics/AnalyticsHelpers', () => ({
  analyticsfunctionforRedirection: jest.fn(),
}));

const done: unknown[][] = [];
const operations = ['push', 'replace', 'reset', 'popTo', 'pop', 'refresh', 'closeDrawer'] as const;
const inFront = jest.spyOn(navigation, 'currentScene');
const routes = jest.spyOn(navigation, 'routes');
const isDrawerOpen = jest.spyOn(navigation, 'isDrawerOpen');

beforeEach(() => {
  jest.useFakeTimers();
  done.length = 0;
  for (const operation of operations) {
    jest.spyOn(navigation, operation).mockImplementation((...given: unknown[]) => {
      done.push([operation, ...given]);
    });
  }
});

const press = (scene: string, ...below: string[]) => {
  inFront.mockReturnValue(scene);
  routes.mockReturnValue(['ScreenRoute', ...below, scene].map((name) => ({ key: name, name })));
  handleBackButtonClick();
  return done;
};

const fromElsewhere = { globalRedirectedFromTruckAddModal: true };
const added = { newtruckadd: 1 };

test.each([
  ['Profile', {}, [], [['pop']]],
  ['Verification', { globalFeatureName: 'sign in' }, [], [['pop']]],
  ['TruckListAll', {}, [], [['popTo', 'ScreenRoute']]],
  ['TruckAddNew', {}, ['TruckListAll'], [['popTo', 'TruckListAll']]],
  ['TruckAddNew', {}, [], [['pop']]],
  ['TruckAddNew', fromElsewhere, [], [['push', 'TruckListAll']]],
  ['TruckAddDocumentNew', {}, ['TruckListAll'], [['popTo', 'TruckListAll']]],
  ['TruckAddDocumentNew', {}, ['TruckAddNew'], [['push', 'TruckListAll']]],
  ['TruckAddDocumentNew', added, ['TruckListAll'], [['push', 'TruckListAll']]],
  ['TruckAddDocumentNew', fromElsewhere, ['TruckListAll'], [['push', 'TruckListAll']]],
  ['GpsTrackerLandingPage', {}, [], [['replace', 'ScreenRoute']]],
  ['TruckBuySellDashboard', {}, [], [['replace', 'ScreenRoute']]],
])('back on %s with %j above %j', (scene, state, below, expected) => {
  Object.assign(globalState, {
    globalRedirectedFromTruckAddModal: false,
    newtruckadd: 0,
    globalFeatureName: 'app launch',
    ...state,
  });
  press(scene, ...below);
  jest.advanceTimersByTime(30);
  expect(done).toEqual(expected);
  // What led here counts once.
  expect(globalState.globalRedirectedFromTruckAddModal).toBe(false);
  expect(globalState.newtruckadd).toBe(0);
  expect(globalState.globalFeatureName).toBe('app launch');
});

test('a scene that answers the key itself has a way back without its screen too', () => {
  const isHeard = jest.spyOn(navigation, 'hearsBackKey');
  isHeard.mockReturnValue(true);
  expect(press('ProfileVerifyingNID')).toEqual([]);
  isHeard.mockReturnValue(false);
  expect(press('ProfileVerifyingNID')).toEqual([['pop']]);
  done.length = 0;
  routes.mockReturnValue([{ key: 'only', name: 'ProfileVerifyingNID' }]);
  handleBackButtonClick();
  expect(done).toEqual([['reset', 'ScreenRoute']]);
});

test('the key closes the drawer first and leaves the application at a second press in time', () => {
  const left = () => jest.mocked(exitApplication).mock.calls.length;
  isDrawerOpen.mockReturnValue(true);
  expect(press('Home')).toEqual([['closeDrawer']]);

  isDrawerOpen.mockReturnValue(false);
  press('Home');
  jest.advanceTimersByTime(3000);
  press('Home');
  expect(left()).toBe(0);
  jest.advanceTimersByTime(2999);
  press('Home');
  expect(left()).toBe(1);
});
