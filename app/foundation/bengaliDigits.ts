const digits = '০১২৩৪৫৬৭৮৯';

export const bengaliDigits = (text: string) =>
  text.replace(/\d/g, (digit) => digits[Number(digit)]);

/** For what an owner types: his keyboard may write either. */
export const westernDigits = (text: string) =>
  text.replace(/[০-৯]/g, (digit) => String(digits.indexOf(digit)));
