import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { type DownloadProgress, ModalDownloadFileProgress } from './ModalDownloadFileProgress';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [[37.5], 38, false],
  [[120, 60], 60, false],
  [[120], 100, false],
  [[100], null, true],
  [[100.00000000000001], null, true],
  [[100, 40, 100], null, true],
])('after the reports %j', async (reports, shown, isClosed) => {
  const ref = createRef<DownloadProgress>();
  const hideModal = jest.fn();
  render(<ModalDownloadFileProgress ref={ref} modalVisibility hideModal={hideModal} />);
  for (const percent of reports) act(() => ref.current!.updateProgressValue(percent));
  await act(() => jest.advanceTimersByTimeAsync(2000));

  expect(screen.queryByRole('progressbar')?.props['aria-valuenow'] ?? null).toBe(shown);
  expect(screen.queryByText('You got a fresh app !!!') !== null).toBe(isClosed);
  expect(hideModal).toHaveBeenCalledTimes(isClosed ? 1 : 0);
});
