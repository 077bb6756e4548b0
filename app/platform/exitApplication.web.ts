// Only a window that a script opened may close itself; the others are left empty.
export const exitApplication = (): void => {
  window.close();
  location.replace('about:blank');
};
