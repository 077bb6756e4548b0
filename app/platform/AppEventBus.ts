import { DeviceEventEmitter } from 'react-native';

/** Shared with the native side: what it raises is heard here. Listeners hear in the order they came. */
export const AppEventBus = {
  addListener: (event: string, handler: (payload?: any) => void): { remove(): void } =>
    DeviceEventEmitter.addListener(event, handler),
  emit: (event: string, payload?: unknown): void => {
    DeviceEventEmitter.emit(event, payload);
  },
};
