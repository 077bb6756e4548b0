import { useEffect, useState } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressArea, type PressAreaProps } from '#/components/buttons/PressArea';
import { Settings } from '#/components/theme/Settings';
import { raised } from '#/platform/raised';

interface ToggleProps extends Omit<PressAreaProps, 'onPress'> {
  on: boolean;
  onChange: (on: boolean) => void;
  color: ColorValue;
  width?: number;
  /** how high the knob is, and the track */
  heights?: [knob: number, track: number];
  knobColor?: ColorValue;
}

/** The platform's own takes touches only on itself, which is half as high as a finger needs. */
const Toggle = ({
  on,
  onChange,
  color,
  width = 40,
  heights: [knob, track] = [20, 14],
  knobColor = Settings.colorWhite,
  style,
  ...area
}: ToggleProps) => (
  <PressArea
    accessibilityRole="switch"
    aria-checked={on}
    hitSlop={(44 - knob) / 2}
    pressOpacity={1}
    {...area}
    onPress={() => onChange(!on)}
    style={[styles.area, { width, height: knob }, area.disabled && styles.disabled, style]}
  >
    <View style={{ height: track, borderRadius: track / 2, backgroundColor: color }} />
    <View
      style={[
        styles.knob,
        { left: on ? width - knob : 0, width: knob, backgroundColor: knobColor },
      ]}
    />
  </PressArea>
);

/** Shows a position that nobody hears of. */
export function Switch({ accessibilityLabel }: Pick<PressAreaProps, 'accessibilityLabel'>) {
  const [on, setOn] = useState(false);
  return (
    <Toggle
      on={on}
      onChange={setOn}
      accessibilityLabel={accessibilityLabel}
      color={Settings.badgeGray}
      width={58}
      heights={[26, 12]}
      knobColor={on ? Settings.colorSecondary : Settings.backgroundGray}
    />
  );
}

export const SmallSwitch = ({
  isOn = false,
  onPress = () => {},
  accessibilityLabel,
}: {
  isOn?: boolean;
  onPress?: (isOn: boolean) => void;
  accessibilityLabel: string;
}) => (
  <Toggle
    accessibilityLabel={accessibilityLabel}
    on={isOn}
    onChange={onPress}
    color={isOn ? Settings.colorGreen : Settings.toggleColorGray}
    width={32}
    heights={[16, 11]}
  />
);

interface SwitchPrimaryProps {
  isSwitchOn?: boolean;
  updateSwitchData?: (isSwitchOn: boolean) => void;
  color?: ColorValue;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel: string;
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
    <Toggle
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      on={on}
      onChange={(value) => {
        setOn(value);
        updateSwitchData?.(value);
      }}
      color={on ? color : Settings.toggleColorGray}
      style={[styles.primary, style]}
    />
  );
}

const styles = StyleSheet.create({
  area: { justifyContent: 'center' },
  knob: { position: 'absolute', height: '100%', borderRadius: 13, ...raised(2) },
  primary: { top: 2 },
  disabled: { opacity: 0.4 },
});
