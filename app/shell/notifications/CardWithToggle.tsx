import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ToggleRow } from '#/components/inputs/ToggleRow';
import { SwitchMark } from '#/components/switches/Switches';
import { Settings } from '#/components/theme/Settings';
import { H5, H6 } from '#/components/typography/Typography';

interface Props {
  cardTitleText: string;
  cardTitleStyle?: { fontWeight: 'normal' };
  cardSubTitleText?: string;
  cardContainerStyle?: StyleProp<ViewStyle>;
  cardToggleStatus: boolean;
  isSwitchDisabled?: boolean;
  onSwitchToggle: (isOn: boolean) => void;
}

const Mark = ({ isOn }: { isOn: boolean }) => (
  <SwitchMark isOn={isOn} color={Settings.colorSecondary} />
);

export const CardWithToggle = ({
  cardTitleText,
  cardTitleStyle,
  cardSubTitleText,
  cardContainerStyle,
  cardToggleStatus,
  isSwitchDisabled,
  onSwitchToggle,
}: Props) => (
  <ToggleRow
    isOn={cardToggleStatus}
    onChange={onSwitchToggle}
    Switch={Mark}
    markLast
    disabled={isSwitchDisabled}
    style={[styles.card, cardContainerStyle]}
  >
    <H5
      textTitle={cardTitleText}
      textStyle={[styles.title, cardTitleStyle, isSwitchDisabled && styles.disabled]}
    />
    {!!cardSubTitleText && <H6 textTitle={cardSubTitleText} textStyle={styles.subTitle} />}
  </ToggleRow>
);

const styles = StyleSheet.create({
  card: { minHeight: 52, paddingHorizontal: 16, paddingVertical: 8 },
  title: { fontWeight: 'bold', color: Settings.colorBlack },
  subTitle: { color: Settings.colorBlackOpacity64 },
  disabled: { color: Settings.colorDisabledText },
});
