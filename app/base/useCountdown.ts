import { useEffect, useState } from 'react';

/**
 * By the clock, since a phone that shows an SMS in front of the application counts no seconds here. One
 * clock may stand still while the phone sleeps, and the other may be set back.
 */
const clocks = [() => performance.now(), () => Date.now()];
const endOf = (seconds: number) => clocks.map((now) => now() + seconds * 1000);
const secondsUntil = (end: number[]) =>
  Math.max(0, Math.round(Math.min(...clocks.map((now, place) => end[place] - now())) / 1000));

/** The seconds that are left, and what begins anew with all of them. */
export const useCountdown = (seconds: number) => {
  const [left, setLeft] = useState(seconds);
  const [end, setEnd] = useState(() => endOf(seconds));
  useEffect(() => {
    const timer = setInterval(() => {
      const now = secondsUntil(end);
      setLeft(now);
      if (!now) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [end]);
  const restart = () => {
    setLeft(seconds);
    setEnd(endOf(seconds));
  };
  return [left, restart] as const;
};
