import { BackHandler, DeviceEventEmitter } from 'react-native';
import { AppEventBus } from './AppEventBus';

const hardwareKey = 'hardwareBackPress';

/** Raises "BackPressed" until the returned function is called. */
export const startBackKey = (): (() => void) => {
  // `BackHandler` asks the latest listener first, and the navigation library adds one whenever the
  // router is drawn anew: it would take the key for itself. So ours stands in `BackHandler`'s place.
  BackHandler.addEventListener(hardwareKey, () => true).remove();
  DeviceEventEmitter.removeAllListeners(hardwareKey);
  const subscription = DeviceEventEmitter.addListener(hardwareKey, () =>
    AppEventBus.emit('BackPressed'),
  );
  return () => subscription.remove();
};
