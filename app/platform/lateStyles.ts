// A phone takes styles as they are.
export {};
