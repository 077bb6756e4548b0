import { useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';

const doubleTap = 300;

/** For a layer that answers a touch on whatever of it no control has taken. */
export const useTouchBeside = (onTouch: (() => void) | undefined) => {
  const touchedAt = useRef(0);
  const [openedAt] = useState(() => Date.now());
  return {
    onStartShouldSetResponder: () => true,
    onResponderGrant: ({ nativeEvent }: GestureResponderEvent) => {
      touchedAt.current = nativeEvent.pageY;
    },
    onResponderRelease: (event: GestureResponderEvent) => {
      // In a browser the finger that scrolls a long text ends up here too.
      if (!onTouch || Math.abs(event.nativeEvent.pageY - touchedAt.current) >= 10) return;
      // There it would also press what the layer has covered.
      event.preventDefault();
      // The second tap of two was meant for what opened this.
      if (Date.now() - openedAt >= doubleTap) onTouch();
    },
  };
};
