const items = new Map<string, string>();

export const getItemAsync = async (key: string) => items.get(key) ?? null;
export const setItemAsync = async (key: string, text: string) => void items.set(key, text);
export const deleteItemAsync = async (key: string) => void items.delete(key);
