import { AppEventBus } from './AppEventBus';

const timeToTake = 1000;
/** A program that takes a link comes to the front, or the browser asks about it; otherwise nothing happens. */
const isTaken = () =>
  new Promise<boolean>((resolve) => {
    window.addEventListener('blur', () => resolve(true), { once: true });
    setTimeout(() => resolve(false), timeToTake);
  });

// Web addresses get a tab of their own; what another program takes must not leave an empty one behind.
export const openLink = async (url: string): Promise<boolean> => {
  if (/^https?:/i.test(url)) {
    window.open(url, '_blank', 'noopener');
    return true;
  }
  const taken = isTaken();
  window.open(url, '_self');
  return taken;
};

/** A browser hands a link over as "?link=…" in the address. */
export const initialLink = async (): Promise<string | null> =>
  new URLSearchParams(location.search).get('link');

export const onLink = (handler: (link: string) => void) =>
  AppEventBus.addListener('linkArrived', handler);

export const receiveLink = (link: string) => AppEventBus.emit('linkArrived', link);
