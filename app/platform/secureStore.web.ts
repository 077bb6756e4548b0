import { keyValueStore } from './keyValueStore';

// A browser has no safer place for a page's secrets than its own storage.
const placeOf = (key: string) => `secure.${key}`;

export const secureStore = {
  getItem: (key: string) => keyValueStore.getItem(placeOf(key)),
  setItem: (key: string, text: string) => keyValueStore.setItem(placeOf(key), text),
  removeItem: (key: string) => keyValueStore.removeItem(placeOf(key)),
};
