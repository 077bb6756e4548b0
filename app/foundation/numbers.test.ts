import { globalState } from './globalState';
import * as numbers from './numbers';
import { valueColours } from './valueColours';

const functions: Record<string, (...args: any[]) => unknown> = { ...numbers };
beforeEach(() => {
  globalState.lan = 'bng';
});

test.each<[string, unknown[], unknown, unknown?]>([
  ['getNumbersFromString', [0], '০', '0'],
  ['getNumbersFromString', ['Tk 1,250.5'], 'Tk ১,২৫০.৫', 'Tk 1,250.5'],
  ['getNumbersFromString', ['null'], undefined],
  ['getNumbersFromString', [null], undefined],
  ['getNumbersFromString', [Number.NaN], undefined],
  ['convertToBengaliDecimalString', [4], '৪.০০', '৪.০০'],
  ['convertToBengaliDecimalString', ['4.5', 1], '৪.৫', '৪.৫'],
  ['convertToBengaliDecimalString', [undefined], ''],
  ['returnNumberFixedToTwoDecimalPoints', [10.567], 10.57],
  ['returnNumberFixedToTwoDecimalPoints', [10.567, 1], 10.6],
  ['returnNumberFixedToTwoDecimalPoints', ['10.567', 0], 10.57],
  ['returnNumberFixedToTwoDecimalPoints', ['none'], 0],
  ['returnNumberFixedToTwoDecimalPoints', [Number.NaN], 0],
  ['currencyFormatter', [999], '৯৯৯', '999'],
  ['currencyFormatter', ['25000'], '২৫,০০০', '25,000'],
  ['currencyFormatter', [-1234567.891], '-১২,৩৪,৫৬৭.৮৯', '-12,34,567.89'],
  ['currencyFormatter', [100000000], '১০,০০,০০,০০০', '10,00,00,000'],
  ['currencyFormatter', [0.5], '০.৫', '0.5'],
  ['currencyFormatter', [99.999], '১০০', '100'],
  ['currencyFormatter', [null], ''],
  ['millageFormatter', ['120000.9'], '১,২০,০০০ কি.মি. ', '1,20,000 km'],
  ['getReferCodeFromUserId', [905], 'QVJAF'],
  ['getQvGetOwnerGetAmount', [-250], { qvGet: 250, ownerGet: 0 }],
  ['getQvGetOwnerGetAmount', ['480.5'], { qvGet: 0, ownerGet: 480.5 }],
  ['getQvGetOwnerGetAmount', [2450 - 100.1 - 200.2], { qvGet: 0, ownerGet: 2149.7 }],
  ['getQvGetOwnerGetAmount', [undefined], { qvGet: 0, ownerGet: 0 }],
  ['getColorAgainstBalance', [-0.5], valueColours.colorDanger],
  ['getColorAgainstBalance', [0], valueColours.colorBlackOpacity88],
  ['getColorAgainstBalance', [1], valueColours.colorGreen],
  ['getPaymentMethodName', ['nagad'], 'নগদ', 'Nagad'],
  ['getPaymentMethodName', ['cash'], undefined],
  ['removeExtraWhiteSpace', [' a  b\n\n\nc \nd\n e '], 'a b\nc\nd e'],
  ['removeExtraWhiteSpace', [null], undefined],
  ['checkIfContainsGlobalResponseStatusCode', [3502], true],
  ['checkIfContainsGlobalResponseStatusCode', ['1000'], false],
  ['checkIfContainsGlobalResponseStatusCode', [undefined], false],
])('%s(%j) gives %j', (name, args, inBangla, ...inEnglish) => {
  expect(functions[name](...args)).toEqual(inBangla);
  globalState.lan = 'eng';
  if (inEnglish.length) expect(functions[name](...args)).toBe(inEnglish[0]);
});

test.each<[string, Record<string, unknown>, ...unknown[]]>([
  ['getDecimalValue', { '৳1,2.5a': '12.5' }],
  ['getOnlyDigit', { '+88 017': '88017' }],
  [
    'getValidDecimalValueWithDecimalPlace',
    {
      '12.345': '12.34',
      '12.': '12.',
      '1.2.3': '1.2',
      '1234567890123.5': '1234567890123.5',
      '123456789012': '123456789',
      '12a5': '12',
      '.5': '',
      abc: '',
    },
    2,
  ],
  [
    'isValidDecimalValue',
    {
      0: true,
      0.75: true,
      12: true,
      '012': false,
      '12.': false,
      '.5': false,
      '00': false,
      '': false,
    },
  ],
  ['isCurrencyValidate', { 1: true, 1.5: true, 0.99: false, '': false, '1.2.3': false }],
  ['checkIfTextContainsAllDigits', { '0123': true, '': true, '১': false, '1\n': false }],
  ['cleanPhoneNumber', { '+88017-1234-5678': '01712345678', '8801712345678': '8801712345678' }],
  [
    'isValidMobileNumber',
    { '01712345678': true, '01712345678 ': true, ' 01712345678': false, '8801712345678': false },
  ],
])('%s of what is typed', (name, cases, ...more) => {
  const results = Object.keys(cases).map((typed) => [typed, functions[name](typed, ...more)]);
  expect(Object.fromEntries(results)).toEqual(cases);
});

test('the next page is due 50 points before the end of the list', () => {
  const scrolledTo = (y: number) =>
    numbers.shouldLoadMoreData({
      layoutMeasurement: { height: 600 },
      contentOffset: { y },
      contentSize: { height: 2000 },
    });
  expect([scrolledTo(1349), scrolledTo(1350)]).toEqual([false, true]);
  expect(numbers.shouldLoadMoreData({})).toBeUndefined();
});
