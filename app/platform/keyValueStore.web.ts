/** What the browser knows in place of a phone; emptying the store must not change the phone. */
export const deviceKeys = 'device.';

export const keyValueStore = {
  getItem: async (key: string): Promise<string | null> => localStorage.getItem(key),
  setItem: async (key: string, text: string): Promise<void> => localStorage.setItem(key, text),
  removeItem: async (key: string): Promise<void> => localStorage.removeItem(key),
  getAllKeys: async (): Promise<string[]> =>
    Object.keys(localStorage).filter((key) => !key.startsWith(deviceKeys)),
};

// Another window has signed him out. This one would go on as his, and put its next token in the place of that
// of whoever has signed in there.
window.addEventListener('storage', ({ key, oldValue }) => {
  if (key === 'userid' && oldValue) location.reload();
});
