import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ScreenStack, ScreenStackItem } from 'react-native-screens';

/** Holds a `SceneLayer` for each open scene; the phone slides them in and out. */
export const SceneStack = ({ children }: { children: ReactNode }) => (
  <ScreenStack style={styles.stack}>{children}</ScreenStack>
);

interface SceneLayerProps {
  /** of its own among all scenes */
  id: string;
  isInFront: boolean;
  children: ReactNode;
}

/** The phone takes a scene out of its window while another one covers it. */
export const SceneLayer = ({ id, isInFront, children }: SceneLayerProps) => (
  <ScreenStackItem
    screenId={id}
    activityState={2}
    style={StyleSheet.absoluteFill}
    contentStyle={styles.scene}
    headerConfig={{ hidden: true }}
    // The back key belongs to the router.
    gestureEnabled={false}
    nativeBackButtonDismissalEnabled={false}
    aria-hidden={!isInFront}
  >
    {children}
  </ScreenStackItem>
);

const styles = StyleSheet.create({
  stack: { flex: 1 },
  scene: { flex: 1, backgroundColor: 'white' },
});
