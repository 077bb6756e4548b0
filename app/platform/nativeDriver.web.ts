/** A browser has none, and says so at each animation that asks for it. */
export const useNativeDriver = false;
