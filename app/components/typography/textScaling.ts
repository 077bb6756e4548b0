// What keeps texts whole for people who have enlarged them in the phone's settings.
import { Dimensions, PixelRatio, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

/** How many lines a text of one line may take: a second one before anything is cut. */
export const lineOrTwo = () => (PixelRatio.getFontScale() > 1 ? 2 : 1);

/** Turns a fixed height into the least one. */
export function growing(style: StyleProp<ViewStyle>): ViewStyle {
  const { height, minHeight, ...rest } = StyleSheet.flatten(style) ?? {};
  return typeof height === 'number'
    ? { ...rest, minHeight: Math.max(height, Number(minHeight) || 0) }
    : { ...rest, height, minHeight };
}

/**
 * The font size, `greatest` at most, at which an amount stays on one line: broken in two it would
 * be read as another one. `share` is the width that it has, as a part of the window's.
 */
export const oneLineSize = (amount: unknown, share: number, greatest: number) => {
  const widthOfDigit = 0.65 * PixelRatio.getFontScale();
  const room = share * Dimensions.get('window').width;
  return Math.min(greatest, room / (widthOfDigit * String(amount).length));
};
