import { keyValueStore } from './keyValueStore';

// A browser has no safer place for a page's secrets than its own storage.
const placeOf = (key: string) => `secure.${key}`;

export const secureStore = {
  getItem: (key: string) => keyValueStore.getItem(placeOf(key)),
  setItem: (key: string, text: string) => keyValueStore.setItem(placeOf(key), text),
  removeItem: (key: string) => keyValueStore.removeItem(placeOf(key)),
};

// Another window has signed an owner in or out. This one would go on as before, and put its next token in the
// place of his. The key changes with neither a renewal nor the same owner's next sign-in.
window.addEventListener('storage', async ({ key, newValue }) => {
  if (key !== 'checkUserLoggedIn') return;
  // While he registered, another window may have emptied the store. Begun anew, this one would sign him out.
  if (newValue === null || (await secureStore.getItem('jwt'))) location.reload();
});
