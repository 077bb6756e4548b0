import { applyFirstSceneDefaults, globalState } from './globalState';
import {
  getFormattedTruckNoInBangla,
  ownTruckNumber,
  readTruckNumber,
  sixDigitTruckNumber,
  truckDigits,
} from './TruckRegistrationNumber';

beforeEach(applyFirstSceneDefaults);

test.each([
  ['12', '', ''],
  ['123', 'dm-ta-00-0123', ''],
  ['0123', 'dm-ta-00-0123', ''],
  ['00123', 'dm-ta-00-0123', ''],
  ['000123', 'dm-ta-00-0123', 'dm-ta-000123'],
  ['12345', 'dm-ta-01-2345', ''],
  ['12-34 56 7', 'dm-ta-12-3456', 'dm-ta-123456'],
  ['১২৩৪৫৬', 'dm-ta-12-3456', 'dm-ta-123456'],
])('the typed digits %s give "%s" and "%s"', (typed, own, sixDigits) => {
  const parts = { metro: 'dm', serial: 'ta', digits: truckDigits(typed) };
  expect([ownTruckNumber(parts), sixDigitTruckNumber(parts)]).toEqual([own, sixDigits]);
});

test('a stored number stays the same; a single group of digits is split as for the owner’s trucks', () => {
  const again = (truckNo?: string) => ownTruckNumber(readTruckNumber(truckNo));
  expect(
    ['dm-ta-00-0123', 'coxsBazar-chha-12-3456', 'dm-ta-123456', 'dm-ta', undefined].map(again),
  ).toEqual(['dm-ta-00-0123', 'coxsBazar-chha-12-3456', 'dm-ta-12-3456', '', '']);
});

test.each([
  ['cm-e-654321', 'চট্টগ্রাম মেট্রো ই 654321'],
  ['DM-tha-123456', ' ঠ 123456'],
  ['chittagong', 'চট্টগ্রাম'],
  [' ', ''],
])('%s reads "%s"', (truckNo, shown) => {
  expect(getFormattedTruckNoInBangla(truckNo)).toBe(shown);
  globalState.lan = 'eng';
  expect(getFormattedTruckNoInBangla(truckNo)).toBe(shown);
});
