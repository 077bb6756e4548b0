import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Settings } from '#/components/theme/Settings';

interface ProgressBarProps {
  /** from 0 to 1 */
  progress: number;
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export const ProgressBar = ({
  progress,
  color = Settings.colorBlue,
  style,
  accessibilityLabel,
}: ProgressBarProps) => {
  const percent = Math.min(1, progress) * 100;
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={accessibilityLabel}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      style={[styles.track, style]}
    >
      <View style={[styles.done, { width: `${percent}%`, backgroundColor: color }]} />
    </View>
  );
};

const styles = StyleSheet.create({
  track: { height: 5, overflow: 'hidden', backgroundColor: Settings.colorGrayLighter },
  done: { height: '100%' },
});
