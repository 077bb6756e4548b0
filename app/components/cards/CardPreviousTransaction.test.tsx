import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { globalState } from '#/foundation/globalState';
import { CardPreviousTransaction } from './CardPreviousTransaction';

jest.mock('#/foundation/i18n', () => ({
  i18n: (key: string) => key.replace(/^Balance_previous_transaction_/i, ''),
  textOrEmpty: (key: string) => key,
}));

const textOf = (node: any): string =>
  typeof node === 'string' ? node : [node?.children ?? []].flat().map(textOf).join('');

test.each([
  ['balance_recharge', 'cashincashinfield5 month03, 2024 + ৳ 1250', 0],
  ['cash_out', 'cashoutcashoutfield5 month03, 2024 - ৳ 1250', 0],
  ['trip_tagging_commission', 'ALocationBtripbabod_Badge5 month03, 2024 - ৳ 1250', 0],
  ['on_demand_shipper_discount', 'ALocationBtripbabod_Badge5 month03, 2024 + ৳ 1250Details', 1],
])('an entry of the kind %s', (type, shown, presses) => {
  jest.useFakeTimers();
  globalState.lan = 'eng';
  const open = jest.fn();
  const item = { type, amount: 1250, created_on: '2024-03-05 10:00:00' };
  render(<CardPreviousTransaction item={item} load="A" unload="B" functioncard={open} />);
  expect(textOf(screen.toJSON())).toBe(shown);

  const badge = screen.getByText(/cash.*field|Badge/);
  fireEvent.press(badge);
  fireEvent.press(badge);
  expect(open.mock.calls).toEqual(Array(presses).fill([item]));
  act(() => jest.runAllTimers());
});
