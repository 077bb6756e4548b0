import { createContext, useContext, useRef } from 'react';
import { Modal, type ModalProps } from 'react-native';

/** Whether the scene around can be seen. Outside of the scenes everything can. */
export const SceneInFront = createContext(true);

/**
 * A layer over the whole window. The phone lays it over all scenes, so that of a scene below
 * another one (a notification has opened that, say) waits until its scene is back in front.
 */
export const SceneModal = ({ visible = true, ...props }: ModalProps) => {
  const isShown = useContext(SceneInFront) && visible;
  // Most of them never are, and cost nothing until then.
  const hasBeenShown = useRef(false);
  hasBeenShown.current ||= isShown;
  if (!hasBeenShown.current) return null;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent {...props} visible={isShown} />
  );
};
