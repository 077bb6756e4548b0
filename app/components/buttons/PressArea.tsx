import { type ComponentProps, type ReactNode, useRef } from 'react';
import { type ColorValue, Pressable, type StyleProp, type ViewStyle } from 'react-native';

export interface PressAreaProps
  extends Omit<ComponentProps<typeof Pressable>, 'onPress' | 'style' | 'children'> {
  onPress?: () => void;
  /** Acts when the finger comes down instead of when it is lifted. */
  atTouchDown?: boolean;
  /** What a held area looks like: an underlay when there is one, else this opacity. */
  pressOpacity?: number;
  underlayColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function PressArea({
  onPress,
  atTouchDown,
  pressOpacity = 0.5,
  underlayColor,
  style,
  ...rest
}: PressAreaProps) {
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
      accessibilityRole="button"
      {...rest}
      onPress={atTouchDown ? whenLifted : act}
      onPressIn={atTouchDown ? whenTouched : undefined}
      style={({ pressed }) => [
        style,
        pressed && (underlayColor ? { backgroundColor: underlayColor } : { opacity: pressOpacity }),
      ]}
    />
  );
}
