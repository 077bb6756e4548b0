import { fireEvent, render, screen } from '@testing-library/react-native';
import { ConfirmationCodeInput } from './ConfirmationCodeInput';

const field = () => screen.getByTestId('code');

async function open(isRefused?: boolean) {
  const calls: string[] = [];
  await render(
    <ConfirmationCodeInput
      testID="code"
      isRefused={isRefused}
      onChangeText={() => calls.push('change')}
      onFulfill={(code) => calls.push(code)}
      hideErrorcode={() => calls.push('focus')}
    />,
  );
  return calls;
}

test.each([
  ['typed digit by digit', ['1', '12', '123', '1234'], '1234'],
  ['typed on a Bangla keyboard', ['১', '১২', '১২৩', '১২৩৪'], '1234'],
  ['filled in whole', ['0420'], '0420'],
  ['pasted with the message around it', ['কোড 4821, ৫ মিনিট'], '4821'],
  ['pasted after a first digit', ['1', '14821'], '4821'],
  ['with signs in between', ['1', '1-', '1-2', '12 34'], '1234'],
  ['not finished', ['1', '12', '123'], undefined],
])('a code %s', async (_, texts, code) => {
  const calls = await open();
  for (const text of texts) fireEvent.changeText(field(), text);
  expect(calls.filter((call) => /\d/.test(call))).toEqual(code ? [code] : []);
  if (code) expect(field().props.value).toBe(code);
});

test('the change is reported before the finished code', async () => {
  const calls = await open();
  fireEvent.changeText(field(), '1234');
  expect(calls).toEqual(['change', '1234']);
});

test('a tap on a filled cell removes that digit and those after it', async () => {
  const calls = await open();
  fireEvent.changeText(field(), '1234');
  fireEvent.press(screen.getByText('3', { includeHiddenElements: true }));
  expect(field().props.value).toBe('12');
  fireEvent.changeText(field(), '1299');
  expect(calls).toEqual(['change', '1234', 'change', 'change', '1299']);
});

test.each([
  [
    'a tap on a cell',
    () => fireEvent.press(screen.getByText('4', { includeHiddenElements: true })),
  ],
  ['a tap beside them', () => fireEvent(field(), 'focus')],
])('%s empties the cells of a refused code', async (_, tap) => {
  await open(true);
  fireEvent.changeText(field(), '1234');
  tap();
  expect(field().props.value).toBe('');
});
