import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Where the on-screen keyboard begins, from the window's upper edge; nothing while it is closed. */
export const useKeyboardTop = (): number | undefined => {
  const [top, setTop] = useState(() => Keyboard.metrics()?.screenY);
  useEffect(() => {
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', (event) => setTop(event.endCoordinates.screenY)),
      Keyboard.addListener('keyboardDidHide', () => setTop(undefined)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  return top;
};
