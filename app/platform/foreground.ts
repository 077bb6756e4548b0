import { AppState } from 'react-native';

export const onForeground = (handler: () => void): { remove(): void } =>
  AppState.addEventListener('change', (state) => {
    if (state === 'active') handler();
  });

/** Timers stand still from then on, and the system may end the application without another word. */
export const onBackground = (handler: () => void): { remove(): void } =>
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') handler();
  });
