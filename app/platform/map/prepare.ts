/** A phone has its map at hand. */
export const prepareMap = (): void => {};
