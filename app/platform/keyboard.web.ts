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
  return top;
};
