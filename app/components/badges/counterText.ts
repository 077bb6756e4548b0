import { getNumbersFromString } from '#/foundation/numbers';

/** What a counter shows: nothing below 1, and no more than two digits. */
export function counterText(count: unknown): string | undefined {
  const number = Number(count);
  return number >= 1 ? getNumbersFromString(number > 99 ? '99+' : number) : undefined;
}
