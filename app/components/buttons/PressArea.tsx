import type { ComponentProps, ReactNode } from 'react';
import {
  type ColorValue,
  type GestureResponderEvent,
  type Insets,
  Pressable,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { navigation } from '#/foundation/navigation';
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
/** Where clocks stand still or go apart, as some do while a phone sleeps, no press may be lost for good. */
const longestBusy = 2000;
let lastTap = { at: 0, x: 0, y: 0, heardAt: Number.POSITIVE_INFINITY };

/**
 * The second tap of two, when the first has led to another scene: it was meant for what lay there before.
 * It counts from when the scene stands, which takes a slow phone a while, by the clock of the taps
 * themselves: a phone that is busy hands them on late. Where the first was late too, both come at once.
 */
const isAstray = (event?: GestureResponderEvent) => {
  // A browser has another name for the time. Keys have no place, or in a browser always the same one.
  const tap: any = event?.nativeEvent ?? {};
  const { pageX: x, pageY: y, timestamp: at = tap.timeStamp } = tap;
  const turnedAt = navigation.turnedAt();
  const heardAt = performance.now();
  const timeToTurn = turnedAt - lastTap.heardAt;
  const isSecond =
    timeToTurn >= 0 &&
    heardAt - turnedAt < longestBusy &&
    (heardAt - turnedAt < longestDoubleTap || at - lastTap.at < timeToTurn + longestDoubleTap) &&
    Math.hypot(x - lastTap.x, y - lastTap.y) < widestDoubleTap;
  lastTap = { at, x, y, heardAt: isSecond ? turnedAt : heardAt };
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
  const act = (event?: GestureResponderEvent) => {
    if (!isAstray(event)) onPress?.();
  };
  /** A screen reader and a keyboard press without touching. */
  const actUntouched = (event?: GestureResponderEvent) => {
    if (event?.nativeEvent?.pageX === undefined) act(event);
  };

  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      {...(accessibilityRole === 'button' ? chosenButton(isChosen) : { 'aria-selected': isChosen })}
      {...rest}
      hitSlop={hitSlop}
      onPress={atOnce ? actUntouched : act}
      onPressIn={atOnce ? act : undefined}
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
