import { westernDigits } from './bengaliDigits';
import { getOnlyDigit, isValidMobileNumber } from './numbers';

/**
 * What was typed, pasted or filled in as a mobile number: +880 1700-000001 is 01700000001. A number
 * that money goes to is not cut, since a digit too many may mean that another one is wrong.
 */
export const typedMobileNumber = (text: string, longest = 11) => {
  const digits = getOnlyDigit(westernDigits(text))
    .replace(/^(00)?88(?=01)/, '')
    .slice(0, longest);
  const isValid = isValidMobileNumber(digits);
  const isWrong = digits.length >= 11 && !isValid;
  return { digits, isValid, isWrong, isUnfinished: !!digits && !isValid && !isWrong };
};
