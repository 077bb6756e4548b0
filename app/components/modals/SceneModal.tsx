import { createContext, useContext, useRef } from 'react';
import type { ModalProps } from 'react-native';
import { Guarded } from '#/components/views/Guarded';
import { Overlay } from '#/platform/Overlay';

/** Whether the scene around can be seen. Outside of the scenes everything can. */
export const SceneInFront = createContext(true);

/**
 * A layer over the whole window. The phone lays it over all scenes, so that of a scene below
 * another one (a notification has opened that, say) waits until its scene is back in front.
 */
export const SceneModal = ({ visible = true, ...props }: ModalProps) => {
  const isShown = useContext(SceneInFront) && visible;
  const wasShown = useRef(false);
  const showings = useRef(0);
  if (isShown && !wasShown.current) showings.current += 1;
  wasShown.current = isShown;
  // Most of them never are, and cost nothing until then.
  if (!showings.current) return null;
  // Made anew each time, it lies over what has come up since, and what failed once is tried again.
  return (
    <Guarded
      key={showings.current}
      onError={(error) => console.warn('A dialog could not be drawn', error)}
    >
      <Overlay
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        {...props}
        visible={isShown}
      />
    </Guarded>
  );
};
