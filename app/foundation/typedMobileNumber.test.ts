import { typedMobileNumber } from './typedMobileNumber';

test.each([
  ['', '', []],
  ['01৭১২-৩৪৫', '01712345', ['isUnfinished']],
  ['+880 1712-345678', '01712345678', ['isValid']],
  ['8801712345678', '01712345678', ['isValid']],
  ['008801712345678', '01712345678', ['isValid']],
  ['02712345678', '02712345678', ['isWrong']],
  ['017123456789', '017123456789', ['isWrong']],
])('"%s", typed for an account, is %s and %j', (text, digits, facts) => {
  const { digits: read, ...about } = typedMobileNumber(text, Number.POSITIVE_INFINITY);
  expect(read).toBe(digits);
  expect(Object.entries(about).flatMap(([name, is]) => (is ? name : []))).toEqual(facts);
});
