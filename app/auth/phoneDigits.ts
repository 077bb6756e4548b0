import { westernDigits } from '#/foundation/bengaliDigits';

/** What was typed, pasted or filled in, as the digits of a mobile number: +880 1700-000001 → 01700000001. */
export const phoneDigits = (text: string): string =>
  westernDigits(text)
    .replace(/\D/g, '')
    .replace(/^88(?=01)/, '')
    .slice(0, 11);
