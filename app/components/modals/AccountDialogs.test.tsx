import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { globalState } from '#/foundation/globalState';
import { exitApplication } from '#/platform/exitApplication';
import { ModalNotEnoughBalanceToTakeTrip, ModalOTPcodeError } from './AccountDialogs';

jest.mock('#/platform/exitApplication', () => ({ exitApplication: jest.fn() }));
jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));

test('the second press of the back key leaves, also after the code dialog was hidden', () => {
  const pressBack = () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  const { rerender } = render(<ModalOTPcodeError otperrorvisible />);
  pressBack();
  expect(exitApplication).not.toHaveBeenCalled();
  rerender(<ModalOTPcodeError otperrorvisible={false} />);
  rerender(<ModalOTPcodeError otperrorvisible />);
  pressBack();
  expect(exitApplication).toHaveBeenCalledTimes(1);
});

test.each([
  ['bng', '-250.5', '৳ ২৫০.৫'],
  ['eng', -250.5, '৳ 250.5'],
  ['eng', 1250000, '৳ 1250000'],
  ['eng', undefined, null],
])('in %s a debt of %s reads %s', (language, creditAmount, shown) => {
  globalState.lan = language;
  render(<ModalNotEnoughBalanceToTakeTrip notenoughbalance creditAmount={creditAmount} />);
  if (shown) expect(screen.getByText(shown)).toBeTruthy();
  else expect(screen.queryByText(/৳/)).toBeNull();
});
