import { useEffect, useState } from 'react';

/** By the clock, since a phone that shows an SMS in front of the application counts no seconds here. */
const endOf = (seconds: number) => performance.now() + seconds * 1000;

/** The seconds that are left, and what begins anew with all of them. */
export const useCountdown = (seconds: number) => {
  const [left, setLeft] = useState(seconds);
  const [end, setEnd] = useState(() => endOf(seconds));
  useEffect(() => {
    const timer = setInterval(() => {
      const now = Math.max(0, Math.round((end - performance.now()) / 1000));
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
