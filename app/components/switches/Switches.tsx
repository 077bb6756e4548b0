import { useEffect, useState } from 'react';
import {
  type ColorValue,
  Switch as PlatformSwitch,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PressArea } from '#/components/buttons/PressArea';
import { Settings } from '#/components/theme/Settings';

/** Shows a position that nobody hears of. */
export function Switch() {
  const [on, setOn] = useState(false);
  return (
    <PressArea
      accessibilityRole="switch"
      aria-checked={on}
      hitSlop={9}
      pressOpacity={1}
      onPress={() => setOn(!on)}
      style={styles.area}
    >
      <View style={styles.track} />
      <View style={[styles.knob, on && styles.knobOn]} />
    </PressArea>
  );
}

// The browser has a colour of its own for the knob of a switch that is on.
const knob = { thumbColor: Settings.colorWhite, activeThumbColor: Settings.colorWhite };

interface SmallSwitchProps {
  isOn?: boolean;
  onPress?: (isOn: boolean) => void;
  accessibilityLabel?: string;
}

export const SmallSwitch = ({ isOn, onPress, accessibilityLabel }: SmallSwitchProps) => (
  <PlatformSwitch
    {...knob}
    accessibilityLabel={accessibilityLabel}
    value={!!isOn}
    onValueChange={onPress}
    trackColor={{ true: Settings.colorGreen, false: Settings.toggleColorGray }}
    style={styles.small}
  />
);

interface SwitchPrimaryProps {
  isSwitchOn?: boolean;
  updateSwitchData?: (isSwitchOn: boolean) => void;
  color?: ColorValue;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export function SwitchPrimary({
  isSwitchOn = false,
  updateSwitchData,
  color = Settings.colorPrimary,
  disabled,
  style,
  accessibilityLabel,
}: SwitchPrimaryProps) {
  const [on, setOn] = useState(isSwitchOn);
  useEffect(() => setOn(isSwitchOn), [isSwitchOn]);
  return (
    <PlatformSwitch
      {...knob}
      accessibilityLabel={accessibilityLabel}
      value={on}
      disabled={disabled}
      onValueChange={(value) => {
        setOn(value);
        updateSwitchData?.(value);
      }}
      trackColor={{ true: color, false: Settings.toggleColorGray }}
      style={[styles.primary, disabled && styles.disabled, style]}
    />
  );
}

const styles = StyleSheet.create({
  area: { width: 58, height: 26, justifyContent: 'center' },
  track: { width: 58, height: 12, borderRadius: 6, backgroundColor: Settings.badgeGray },
  knob: {
    position: 'absolute',
    left: 0,
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: Settings.backgroundGray,
  },
  knobOn: { left: 32, backgroundColor: Settings.colorSecondary },
  small: { transform: [{ scale: 0.8 }] },
  primary: { margin: 0, padding: 0, top: 2 },
  disabled: { opacity: 0.4 },
});
