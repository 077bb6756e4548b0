import { AppEventBus } from '#/platform/AppEventBus';
import { globalState } from './globalState';
import { navigation } from './navigation';
import { extractVideoId, isYouTubeVideo, redirectToPage } from './pages';

const push = jest.spyOn(navigation, 'push').mockImplementation(() => {});
beforeEach(() => push.mockClear());

test('a page opens with its parameters, which the caller’s override', () => {
  expect(redirectToPage('trip_history_all', { index: 2 })).toBe(true);
  expect(push).toHaveBeenCalledWith('TripListHistoryDashboard', {
    option: 'tabbar_all_trip',
    index: 2,
  });
});

test.each([
  ['profile', 'Profile', 0],
  ['trip_history_all', 'TripListHistoryDashboard', 1],
])('%s opens a second time only if it selects a tab', (page, name, times) => {
  const params = { option: 'tabbar_all_trip', index: 0 };
  jest.spyOn(navigation, 'routes').mockReturnValueOnce([{ key: '1', name, params }]);
  redirectToPage(page);
  expect(push).toHaveBeenCalledTimes(times);
});

test('Home opens the page of a product', () => {
  const heard = jest.fn();
  AppEventBus.addListener('redirectionForMarketingAnalytics', heard);
  expect(redirectToPage('product_gps')).toBe(true);
  expect(push).not.toHaveBeenCalled();
  expect(heard).toHaveBeenCalledTimes(1);
  expect(globalState).toMatchObject({
    globalRedirection: true,
    globalRedirectPageName: 'product_gps',
    globalProductType: 'gps device',
  });
});

test.each(['nowhere', 'constructor', '', null])('there is no page "%s"', (key) => {
  expect(redirectToPage(key)).toBe(false);
  expect(push).not.toHaveBeenCalled();
});

const id = 'aB3-_defGHi';
test.each([
  [`https://www.youtube.com/watch?v=${id}&t=5`, true, id],
  [`youtube.com/watch?t=5&v=${id}`, true, null],
  [`https://www.youtube.com/shorts/${id}?feature=share`, true, id],
  [`https://www.youtube-nocookie.com/embed/${id}?start=1`, true, id],
  [`http://m.youtube.com/live/${id}`, true, null],
  [`youtu.be/${id}"><script>`, true, id],
  ['https://youtu.be/aB3-_defGH', false, null],
  [`https://YOUTU.BE/${id}`, false, null],
  [`https://youtu.be/${id} more`, false, id],
  [`https://example.com/${id}`, false, null],
])('the link %s', (link, isVideo, video) => {
  expect([isYouTubeVideo(link), extractVideoId(link)]).toEqual([isVideo, video]);
});
