/** A page can't keep anybody from taking a picture of it. */
export const preventScreenshots = () => () => {};
