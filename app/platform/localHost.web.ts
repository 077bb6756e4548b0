export const localHost = globalThis.location?.origin ?? '';
