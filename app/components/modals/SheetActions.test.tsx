import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { copyText } from '#/platform/clipboard';
import { openLink } from '#/platform/links';
import { shareText } from '#/platform/share';
import { ModalBottomSheetSpeedLimit } from './ChooserSheets';
import { ModalBottomSheetCallSeller, ModalMyPostDelete } from './SalePostSheets';
import { ModalBottomSheetShareLink } from './TrackerSheets';

jest.mock('#/platform/links', () => ({ openLink: jest.fn(async () => undefined) }));
jest.mock('#/platform/clipboard', () => ({ copyText: jest.fn(async () => undefined) }));
jest.mock('#/platform/share', () => ({ shareText: jest.fn(async () => undefined) }));
jest.mock('#/platform/toast', () => ({ showToast: jest.fn() }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());
const slide = () => act(() => jest.advanceTimersByTime(1000));

test('a speed that was not confirmed is forgotten', () => {
  const confirmed = jest.fn();
  const sheet = (visible: boolean) => (
    <ModalBottomSheetSpeedLimit
      modalPrimaryVisibility={visible}
      selectedValue="60"
      parentCallBack={confirmed}
    />
  );
  const marked = () => screen.getByRole('radio', { checked: true });
  render(sheet(true));
  expect(marked()).toHaveTextContent('৬০ কিলো/ঘণ্টা');
  fireEvent.press(screen.getByText('৮০ কিলো/ঘণ্টা'));
  expect(marked()).toHaveTextContent('৮০ কিলো/ঘণ্টা');
  fireEvent.press(screen.getByText('কনফার্ম'));
  screen.rerender(sheet(false));
  slide();
  screen.rerender(sheet(true));
  expect(marked()).toHaveTextContent('৬০ কিলো/ঘণ্টা');
  fireEvent.press(screen.getByText('কনফার্ম'));
  expect(confirmed.mock.calls).toEqual([[80], [undefined]]);
});

test.each(['0', 0, '', null])(
  'the call sheet closes before it dials; second number %j',
  (second) => {
    const hide = jest.fn(() => expect(openLink).not.toHaveBeenCalled());
    render(
      <ModalBottomSheetCallSeller
        modalPrimaryVisibility
        hideModalPrimary={hide}
        userPhone="01712345678"
        userAdditionalPhone={second}
      />,
    );
    expect(screen.getAllByText(/^0/)).toHaveLength(1);
    jest.mocked(openLink).mockClear();
    fireEvent.press(screen.getByText('01712345678'));
    expect(hide).toHaveBeenCalled();
    expect(openLink).toHaveBeenCalledWith('tel:01712345678');
  },
);

test('the reason for removing a post stays chosen when the dialog opens again', () => {
  const remove = jest.fn();
  const dialog = (visible: boolean) => (
    <ModalMyPostDelete
      modalVisibility={visible}
      listOfItems={[{ title: 'sold' }, { title: 'other' }]}
      activeOptionValue={-1}
      parentCallBack={jest.fn()}
      buttonTopTitle="Remove"
      onPressTopButton={remove}
      onPressBottomButton={jest.fn()}
    />
  );
  render(dialog(true));
  fireEvent.press(screen.getByText('Remove'));
  expect(remove).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('other'));
  screen.rerender(dialog(false));
  screen.rerender(dialog(true));
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('other');
  fireEvent.press(screen.getByText('Remove'));
  expect(remove).toHaveBeenCalledTimes(1);
});

test('a link is copied and shared whole', () => {
  const shortUrl = `https://qvn.example/${'a'.repeat(80)}`;
  render(
    <ModalBottomSheetShareLink
      modalBottomSheetShareLinkVisibility
      shortUrl={shortUrl}
      timeLimit="৭ দিন"
    />,
  );
  fireEvent.press(screen.getByText('কপি'));
  fireEvent.press(screen.getByText('লিঙ্ক শেয়ার করুন'));
  expect(copyText).toHaveBeenCalledWith(shortUrl);
  expect(shareText).toHaveBeenCalledWith(`এই লিঙ্কে ট্রাকের বর্তমান লোকেশন দেখা যাবে - ৭ দিন ${shortUrl}`);
});
