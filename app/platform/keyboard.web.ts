import { useEffect, useState } from 'react';

/** A browser lays its keyboard over the page, and tells only by what remains to be seen of it. */
export const useKeyboardTop = (): number | undefined => {
  const [top, setTop] = useState<number>();
  useEffect(() => {
    const seen = window.visualViewport;
    if (!seen) return;
    const look = () =>
      setTop(seen.scale === 1 ? Math.round(seen.offsetTop + seen.height) : undefined);
    // Nobody types anywhere else. To ask makes the browser lay out the page before its time.
    if (document.activeElement !== document.body) look();
    seen.addEventListener('resize', look);
    seen.addEventListener('scroll', look);
    return () => {
      seen.removeEventListener('resize', look);
      seen.removeEventListener('scroll', look);
    };
  }, []);
  // A phone scrolls there by itself. A browser has done so before the page made room for its keyboard.
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows each change of the room
  useEffect(() => {
    document.querySelector('input:focus, textarea:focus')?.scrollIntoView({ block: 'nearest' });
  }, [top]);
  return top;
};
