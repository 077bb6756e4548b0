import { act, fireEvent, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { renderScreen } from '#/testing/renderScreen';
import { GpsDateBar } from './GpsDateBar';

afterEach(() => jest.useRealTimers());

test('whoever keeps it open past midnight gets on to the new day', () => {
  jest.useFakeTimers({ now: new Date(2024, 5, 3, 23, 59) });
  globalState.lan = 'eng';
  const changeDate = jest.fn();
  renderScreen(<GpsDateBar changeDate={changeDate} />);
  screen.getByText('Today');
  act(() => jest.advanceTimersByTime(60_000));
  screen.getByText('3 June');
  fireEvent.press(screen.getByLabelText('The day after'));
  screen.getByText('Today');
  expect(changeDate).toHaveBeenCalledWith(expect.any(Date), true);
  expect(screen.getByLabelText('The day after')).toBeDisabled();
});
