import { useEffect, useRef, useState } from 'react';

/**
 * Keeps a double tap from acting twice: `run` acts and then ignores presses for `ms`.
 * The lock belongs to one component and ends with it. Without `ms` every press acts.
 */
export function usePressLock(ms = 0) {
  const [locked, setLocked] = useState(false);
  // The second tap can arrive before the next drawing, so the state alone would let it through.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      timer.current = undefined;
    },
    [],
  );

  const run = (action?: () => void) => {
    if (!action || timer.current) return;
    action();
    if (ms) {
      timer.current = setTimeout(() => {
        timer.current = undefined;
        setLocked(false);
      }, ms);
      setLocked(true);
    }
  };

  return { locked, run };
}

/**
 * A double-tap guard for all components of one kind: a press in the second of the last counted
 * press, or in the next one, is ignored. Make one for the kind, beside the component.
 */
export function clockSecondGuard() {
  let last = -2;
  return (action?: () => void) => {
    const second = Math.floor(performance.now() / 1000);
    if (!action || second - last < 2) return;
    last = second;
    action();
  };
}
