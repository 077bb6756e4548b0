// Only a window that a script opened may close itself; the others are left empty.
export const exitApplication = (): void => {
  window.close();
  // In place of our last entry it would lead back to us for ever; after it, a browser skips us.
  location.assign('about:blank');
};
