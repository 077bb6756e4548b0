import { act, fireEvent, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { awayFor } from '#/testing/press';
import { renderScreen } from '#/testing/renderScreen';
import { GpsDateBar } from './GpsDateBar';

afterEach(() => jest.useRealTimers());

test.each([
  ['keeps it open past midnight', () => act(() => jest.advanceTimersByTime(60_000))],
  [
    'lets his phone sleep past midnight',
    () => {
      jest.setSystemTime(new Date(2024, 5, 4, 7));
      awayFor(0);
    },
  ],
])('whoever %s gets on to the new day', (_, wait) => {
  jest.useFakeTimers({ now: new Date(2024, 5, 3, 23, 59) });
  globalState.lan = 'eng';
  const changeDate = jest.fn();
  renderScreen(<GpsDateBar changeDate={changeDate} />);
  screen.getByText('Today');
  wait();
  screen.getByText('3 June');
  fireEvent.press(screen.getByLabelText('The day after'));
  screen.getByText('Today');
  expect(changeDate).toHaveBeenCalledWith(expect.any(Date), true);
  expect(screen.getByLabelText('The day after')).toBeDisabled();
});
