/** A browser shows the page as soon as it is there. */
export const hideSplash = (): void => undefined;
