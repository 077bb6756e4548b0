import { useContext, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useKeyboardTop } from '#/platform/keyboard';

/** What the system's bars and the keyboard cover of a layer over the whole window. */
export const useWindowEdges = () => {
  const bars = useContext(SafeAreaInsetsContext);
  const keyboardTop = useKeyboardTop();
  const [height, setHeight] = useState(0);
  return {
    top: bars?.top ?? 0,
    bottom: bars?.bottom ?? 0,
    keyboard: Math.max(0, height - (keyboardTop ?? height)),
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height),
  };
};
