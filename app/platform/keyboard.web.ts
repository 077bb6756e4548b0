import { useSyncExternalStore } from 'react';

// A browser lays its keyboard over the page, and tells only by what remains to be seen of it.
const listen = (onChange: () => void) => {
  const seen = window.visualViewport;
  seen?.addEventListener('resize', onChange);
  seen?.addEventListener('scroll', onChange);
  return () => {
    seen?.removeEventListener('resize', onChange);
    seen?.removeEventListener('scroll', onChange);
  };
};

export const useKeyboardTop = (): number | undefined =>
  useSyncExternalStore(listen, () => {
    const seen = window.visualViewport;
    return seen?.scale === 1 ? Math.round(seen.offsetTop + seen.height) : undefined;
  });
