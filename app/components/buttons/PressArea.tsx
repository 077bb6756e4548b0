import { type ComponentProps, type ReactNode, useContext, useRef } from 'react';
import {
  type ColorValue,
  type GestureResponderEvent,
  type Insets,
  Pressable,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { navigation, SceneRoute } from '#/foundation/navigation';
import { chosenButton } from '#/platform/chosenButton';
import { actsAtTouchDown } from '#/platform/touchDown';

export interface PressAreaProps
  extends Omit<ComponentProps<typeof Pressable>, 'onPress' | 'style' | 'children'> {
  onPress?: () => void;
  /** Acts when the finger comes down instead of when it is lifted, where the platform lets it. */
  atTouchDown?: boolean;
  /** What a held area looks like: an underlay when there is one, else this opacity. */
  pressOpacity?: number;
  underlayColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A browser knows no `hitSlop`, but a touch on what hangs over the edge counts there. */
const Overhang = ({ by }: { by: number | Insets }) => {
  const {
    top = 0,
    right = 0,
    bottom = 0,
    left = 0,
  } = typeof by === 'number' ? { top: by, right: by, bottom: by, left: by } : by;
  return (
    <View
      style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
    />
  );
};

const longestDoubleTap = 300;
const widestDoubleTap = 50;
/** By the clock of the touches themselves: a phone that is busy hands them on late. */
let lastTouch = {
  at: Number.NEGATIVE_INFINITY,
  x: 0,
  y: 0,
  scene: undefined as string | undefined,
};

/** The second tap of two, when the first has led to another scene: it was meant for what lay there before. */
const isAstray = (event: GestureResponderEvent | undefined, scene: string | undefined) => {
  const touch = event?.nativeEvent;
  // Keys have no such time.
  if (!touch?.timestamp) return false;
  const { timestamp: at, pageX: x, pageY: y } = touch;
  const isSecond =
    at - lastTouch.at < longestDoubleTap &&
    Math.hypot(x - lastTouch.x, y - lastTouch.y) < widestDoubleTap &&
    scene !== lastTouch.scene;
  lastTouch = { at, x, y, scene: isSecond ? lastTouch.scene : scene };
  return isSecond;
};

export function PressArea({
  onPress,
  atTouchDown,
  pressOpacity = 0.5,
  underlayColor,
  hitSlop,
  style,
  children,
  accessibilityRole = 'button',
  'aria-selected': isChosen,
  ...rest
}: PressAreaProps) {
  const atOnce = atTouchDown && actsAtTouchDown;
  const scene = useContext(SceneRoute);
  const astray = useRef(false);
  const touched = useRef(false);
  const act = () => {
    if (!astray.current) onPress?.();
    astray.current = false;
  };
  const whenLifted = () => {
    // A screen reader and a keyboard press without touching.
    if (!atOnce || !touched.current) act();
    touched.current = false;
  };
  const whenTouched = (event: GestureResponderEvent) => {
    // The drawer comes up under the finger as well.
    astray.current = isAstray(event, `${scene} ${navigation.isDrawerOpen()}`);
    touched.current = true;
    if (atOnce) act();
  };

  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      {...(accessibilityRole === 'button' ? chosenButton(isChosen) : { 'aria-selected': isChosen })}
      {...rest}
      hitSlop={hitSlop}
      onPress={whenLifted}
      onPressIn={whenTouched}
      style={({ pressed }) => [
        style,
        pressed && (underlayColor ? { backgroundColor: underlayColor } : { opacity: pressOpacity }),
      ]}
    >
      {!!hitSlop && <Overhang by={hitSlop} />}
      {children}
    </Pressable>
  );
}
