import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SwitchPrimary } from '#/components/switches/Switches';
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

export const CardWithToggle = ({
  cardTitleText,
  cardTitleStyle,
  cardSubTitleText,
  cardContainerStyle,
  cardToggleStatus,
  isSwitchDisabled,
  onSwitchToggle,
}: Props) => (
  <View style={[styles.card, cardContainerStyle]}>
    <View style={styles.texts}>
      <H5
        textTitle={cardTitleText}
        textStyle={[styles.title, cardTitleStyle, isSwitchDisabled && styles.disabled]}
      />
      {!!cardSubTitleText && <H6 textTitle={cardSubTitleText} textStyle={styles.subTitle} />}
    </View>
    <SwitchPrimary
      accessibilityLabel={cardTitleText}
      isSwitchOn={cardToggleStatus}
      updateSwitchData={onSwitchToggle}
      disabled={isSwitchDisabled}
      color={Settings.colorSecondary}
    />
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  texts: { flex: 1 },
  title: { fontWeight: 'bold', color: Settings.colorBlack },
  subTitle: { color: Settings.colorBlackOpacity64 },
  disabled: { color: Settings.colorDisabledText },
});
