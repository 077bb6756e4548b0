import { useEffect, useState } from 'react';

/** The first stands still while the phone sleeps, and the second can be set. */
const clocks = () => [performance.now(), Date.now()];

/** By the clocks, since a phone that shows an SMS in front of the application counts no seconds here. */
const secondsSince = (start: number[]) =>
  Math.max(...clocks().map((now, clock) => now - start[clock])) / 1000;

/** The seconds that are left, and what begins anew with all of them. */
export const useCountdown = (seconds: number) => {
  const [left, setLeft] = useState(seconds);
  const [start, setStart] = useState(clocks);
  useEffect(() => {
    const timer = setInterval(() => {
      const now = Math.max(0, Math.round(seconds - secondsSince(start)));
      setLeft(now);
      if (!now) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [seconds, start]);
  const restart = () => {
    setLeft(seconds);
    setStart(clocks());
  };
  return [left, restart] as const;
};
