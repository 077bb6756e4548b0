import { globalState } from './globalState';
import { auth } from './texts/auth';
import { common } from './texts/common';
import { corporate } from './texts/corporate';
import { engagement } from './texts/engagement';
import { foundation } from './texts/foundation';
import { gps } from './texts/gps';
import { gpshistory } from './texts/gpshistory';
import { kit } from './texts/kit';
import { modals } from './texts/modals';
import { shell } from './texts/shell';
import { spoken } from './texts/spoken';
import { tripboard } from './texts/tripboard';
import { trips } from './texts/trips';
import { trucks } from './texts/trucks';
import { trucksale } from './texts/trucksale';
import { vendor } from './texts/vendor';
import { wallet } from './texts/wallet';
import { withdraw } from './texts/withdraw';
import { words } from './texts/words';

// Each is read when a text is looked for in it; those of the first scenes come first.
const tables = [
  () => kit,
  () => common,
  () => shell,
  () => auth,
  () => wallet,
  () => spoken,
  () => words,
  () => modals,
  () => trips,
  () => tripboard,
  () => foundation,
  () => trucks,
  () => withdraw,
  () => gps,
  () => gpshistory,
  () => corporate,
  () => vendor,
  () => trucksale,
  () => engagement,
];
type KeysOf<Table> = Table extends unknown ? keyof Table : never;

export type TextKey = KeysOf<ReturnType<(typeof tables)[number]>>;

/** The Bangla text and the English one. */
type Text = readonly string[];
const found = new Map<string, Text | undefined>();
const find = (key: string): Text | undefined => {
  if (!found.has(key)) {
    const table = tables.find((read) => Object.hasOwn(read(), key))?.();
    found.set(key, (table as Record<string, Text> | undefined)?.[key]);
  }
  return found.get(key);
};

const inUse = () => (globalState.lan === 'eng' ? 1 : 0);

export const i18n = (key: TextKey): string => {
  const entry = find(key);
  if (entry) return entry[inUse()];
  console.warn(`No text for the key "${key}"`);
  return '';
};

// For keys made of data (a month, a status, a payment method): nothing where the table has none.
export const textOrEmpty = (key: string | number | null | undefined): string =>
  find(String(key))?.[inUse()] ?? '';

/** Every text of the application. */
export const allTexts = (): Record<TextKey, Text> =>
  Object.assign({}, ...tables.map((read) => read()));
