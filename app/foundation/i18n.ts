import { globalState } from './globalState';
import auth from './texts/auth';
import common from './texts/common';
import corporate from './texts/corporate';
import engagement from './texts/engagement';
import foundation from './texts/foundation';
import gps from './texts/gps';
import gpshistory from './texts/gpshistory';
import kit from './texts/kit';
import modals from './texts/modals';
import shell from './texts/shell';
import spoken from './texts/spoken';
import tripboard from './texts/tripboard';
import trips from './texts/trips';
import trucks from './texts/trucks';
import trucksale from './texts/trucksale';
import vendor from './texts/vendor';
import wallet from './texts/wallet';
import withdraw from './texts/withdraw';
import words from './texts/words';

const tables = [
  words,
  common,
  foundation,
  kit,
  modals,
  shell,
  spoken,
  auth,
  trips,
  tripboard,
  trucks,
  wallet,
  withdraw,
  gps,
  gpshistory,
  corporate,
  vendor,
  trucksale,
  engagement,
];
type KeysOf<Table> = Table extends unknown ? keyof Table : never;

export type TextKey = KeysOf<(typeof tables)[number]>;

/** Every text of the application: its key, the Bangla text, the English one. */
export const Language: Record<TextKey, readonly string[]> = Object.assign({}, ...tables);

const inUse = () => (globalState.lan === 'eng' ? 1 : 0);

export const i18n = (key: TextKey): string => {
  const entry = Language[key];
  if (entry) return entry[inUse()];
  console.warn(`No text for the key "${key}"`);
  return '';
};

// For keys made of data (a month, a status, a payment method): nothing where the table has none.
export const textOrEmpty = (key: string | number | null | undefined): string =>
  Object.hasOwn(Language, String(key)) ? Language[key as TextKey][inUse()] : '';
