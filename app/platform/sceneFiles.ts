// An installed application has them all.
export const followRelease = (): void => {};
