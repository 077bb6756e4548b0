import { AppState } from 'react-native';

/** `away`: only for whoever was gone for as many milliseconds. */
export const onForeground = (handler: () => void, away = 0): { remove(): void } => {
  let leftAt = Date.now();
  return AppState.addEventListener('change', (state) => {
    if (state !== 'active') leftAt = Date.now();
    else if (Math.abs(Date.now() - leftAt) >= away) handler();
  });
};

/**
 * Rests while nobody sees the application; what falls due meanwhile is done once, on the return. The clock
 * tells what does: a phone that sleeps counts no time for its timers.
 */
export const every = (interval: number, action: () => void): (() => void) => {
  let last = Date.now();
  const act = () => {
    last = Date.now();
    action();
  };
  const begin = () =>
    setInterval(() => {
      if (AppState.currentState !== 'background') act();
    }, interval);
  let timer = begin();
  const comingBack = onForeground(() => {
    if (Math.abs(Date.now() - last) < interval) return;
    clearInterval(timer);
    timer = begin();
    act();
  });
  return () => {
    clearInterval(timer);
    comingBack.remove();
  };
};

/** Timers stand still from then on, and the system may end the application without another word. */
export const onBackground = (handler: () => void): { remove(): void } =>
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') handler();
  });
