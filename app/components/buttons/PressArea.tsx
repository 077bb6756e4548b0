import { type ComponentProps, type ReactNode, useRef } from 'react';
import {
  type ColorValue,
  type Insets,
  Pressable,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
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
  const touched = useRef(false);
  const act = () => onPress?.();
  const whenLifted = () => {
    // A screen reader and a keyboard press without touching.
    if (!touched.current) act();
    touched.current = false;
  };
  const whenTouched = () => {
    touched.current = true;
    act();
  };

  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      {...(accessibilityRole === 'button' ? chosenButton(isChosen) : { 'aria-selected': isChosen })}
      {...rest}
      hitSlop={hitSlop}
      onPress={atOnce ? whenLifted : act}
      onPressIn={atOnce ? whenTouched : undefined}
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
