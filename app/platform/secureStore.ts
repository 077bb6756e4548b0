import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

export const secureStore = {
  getItem: (key: string): Promise<string | null> => getItemAsync(key),
  setItem: (key: string, text: string): Promise<void> => setItemAsync(key, text),
  removeItem: (key: string): Promise<void> => deleteItemAsync(key),
};
