// biome-ignore lint/correctness/useReactNativePlatformComponents: the browser has a file of its own
import { ToastAndroid } from 'react-native';

interface ToastOptions {
  /** distance from the lower edge */
  offset?: number;
  long?: boolean;
}

export const showToast = (text: string, { offset = 50, long = false }: ToastOptions = {}): void =>
  ToastAndroid.showWithGravityAndOffset(
    text,
    long ? ToastAndroid.LONG : ToastAndroid.SHORT,
    ToastAndroid.BOTTOM,
    0,
    offset,
  );
