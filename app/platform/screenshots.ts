import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';

let counter = 0;
const warn = (error: unknown) => console.warn('Screenshots could not be switched:', error);

/** Keeps the window out of screenshots and the list of recent applications until it is called back. */
export const preventScreenshots = (): (() => void) => {
  counter += 1;
  // Several may ask for it, and each ends only its own.
  const key = String(counter);
  preventScreenCaptureAsync(key).catch(warn);
  return () => void allowScreenCaptureAsync(key).catch(warn);
};
