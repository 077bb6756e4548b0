import { AppState } from 'react-native';

export const onForeground = (handler: () => void): { remove(): void } =>
  AppState.addEventListener('change', (state) => {
    if (state === 'active') handler();
  });
