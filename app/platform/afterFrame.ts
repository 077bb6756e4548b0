/** What is drawn by now is seen before the action begins. */
export const afterFrame = (action: () => void): void => {
  requestAnimationFrame(() => setTimeout(action));
};
