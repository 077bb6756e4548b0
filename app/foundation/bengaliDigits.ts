const digits = '০১২৩৪৫৬৭৮৯';

export const bengaliDigits = (text: string) => text.replace(/\d/g, (digit) => digits[Number(digit)]);
