import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

export const secureStore = {
  /** What can't be deciphered any more is lost: its owner signs in again instead of being locked out. */
  getItem: (key: string): Promise<string | null> => getItemAsync(key).catch(() => null),
  setItem: (key: string, text: string): Promise<void> => setItemAsync(key, text),
  removeItem: (key: string): Promise<void> => deleteItemAsync(key),
};
