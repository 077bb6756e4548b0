import { westernDigits } from './bengaliDigits';
import { globalState } from './globalState';
import { getOnlyDigit } from './numbers';

// A registration number is text: the code of a metropolitan area or district, that of a letter, and
// digits, joined by hyphens. Of the owner's own trucks the digits are written as two and four
// (dm-ta-00-0123); those of vendors and of trucks for sale in one group (dm-ta-000123).

export interface TruckNumberParts {
  metro: string;
  serial: string;
  digits: string;
}

/** A code, and what the owner reads in its place. */
export interface ValTypeOption {
  val: string;
  type: string;
}
export const typeOf = (list: ValTypeOption[], code: string) =>
  list.find(({ val }) => val === code)?.type;

/** What a field for the digits takes of a typed text, whichever keyboard it comes from. */
export const truckDigits = (text: string) => getOnlyDigit(westernDigits(text)).slice(0, 6);

export const readTruckNumber = (truckNo?: string | null): TruckNumberParts => {
  const [metro, serial = '', ...groups] = (truckNo ?? '').split('-');
  return { metro, serial, digits: getOnlyDigit(groups.slice(0, 2).join('')) };
};

/** 123 becomes 00-0123; nothing while there are too few digits. */
export const ownDigitPart = (digits: string) =>
  /^\d{3,6}$/.test(digits) ? digits.padStart(6, '0').replace(/^../, '$&-') : '';

const join = (metro: string, serial: string, digits: string) =>
  metro.trim() && serial.trim() && digits && [metro, serial, digits].join('-');

/** The number of a truck of the owner's own; empty while a part is missing. */
export const ownTruckNumber = ({ metro, serial, digits }: TruckNumberParts) =>
  join(metro, serial, ownDigitPart(digits));

/** The number of any other truck; empty while a part is missing. */
export const sixDigitTruckNumber = ({ metro, serial, digits }: TruckNumberParts) =>
  join(metro, serial, /^\d{6}$/.test(digits) ? digits : '');

export const getFormattedTruckNoInBangla = (truckNo?: string | null): string => {
  if (!truckNo?.trim()) return '';
  const [metro, serial, digits] = truckNo.split('-');
  return [
    typeOf(globalState.globalMetroTypeList, metro) ?? '',
    typeOf(globalState.globalTruckSerialList, serial),
    digits,
  ]
    .filter((piece) => piece !== undefined)
    .join(' ');
};
