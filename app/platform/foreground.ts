import { AppState } from 'react-native';

export const onForeground = (handler: () => void): { remove(): void } =>
  AppState.addEventListener('change', (state) => {
    if (state === 'active') handler();
  });

/** Rests while nobody sees the application; what falls due meanwhile is done once, on the return. */
export const every = (interval: number, action: () => void): (() => void) => {
  let isDue = false;
  const timer = setInterval(() => {
    isDue = AppState.currentState === 'background';
    if (!isDue) action();
  }, interval);
  const comingBack = onForeground(() => {
    if (!isDue) return;
    isDue = false;
    action();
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
