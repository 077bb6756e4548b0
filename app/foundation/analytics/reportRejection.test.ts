import { useBackend } from '#/testing/useBackend';
import { globalState } from '../globalState';
import { AnalyticsService } from './AnalyticsService';
import { reportRejection } from './reportRejection';

const backend = useBackend();
const report = jest.spyOn(AnalyticsService, 'AnalyticsAppCrash').mockReturnValue();
beforeEach(() => report.mockClear());

it('reports an error once, without the token in its text', () => {
  backend.signIn();
  const error = new TypeError(`${globalState.globalAccessToken} is not a function`);
  for (const reason of [error, error, undefined]) reportRejection(reason);
  const errors = report.mock.calls.map(([, , extra]) => extra?.error);
  expect(errors).toEqual([
    expect.stringMatching(/^TypeError: … is not a function\n.*reportRejection/),
    'undefined',
  ]);
});

it('stops if each report causes another error', () => {
  report.mockImplementation((_, __, extra) => reportRejection(`${extra?.error}!`));
  reportRejection('failed');
  expect(report.mock.calls.length).toBeLessThan(30);
});
