import { useEffect, useRef } from 'react';
import { Animated, Easing, FlatList, StyleSheet, View } from 'react-native';
import { BadgeRounded } from '#/components/badges/Badges';
import { ButtonMediumTertiary } from '#/components/buttons/Buttons';
import { PressArea } from '#/components/buttons/PressArea';
import { CheckBoxActive, CheckBoxInactive, Down, UpColorPrimary } from '#/components/icons/Icons';
import { homeFilterCompanyStyle } from '#/components/styles/HomeStyles';
import { Settings } from '#/components/theme/Settings';
import { H5, H6, TextPrimary } from '#/components/typography/Typography';
import { i18n } from '#/foundation/i18n';
import { localDigits } from '#/foundation/numbers';
import { useNativeDriver } from '#/platform/nativeDriver';
import { showToast } from '#/platform/toast';
import type { TickRow } from './tickRows';

interface FilterBarProps {
  /** what the list is narrowed to */
  label: string;
  open: boolean;
  onPress: () => void;
}

/** Lies above a list, says what is shown and opens the filter in the list's place. */
export const FilterBar = ({ label, open, onPress }: FilterBarProps) => {
  const turn = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const turning = Animated.timing(turn, {
      toValue: open ? 1 : 0,
      duration: 300,
      easing: Easing.linear,
      useNativeDriver,
    });
    turning.start();
    return () => turning.stop();
  }, [open, turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  const Arrow = open ? UpColorPrimary : Down;
  return (
    <PressArea onPress={onPress} aria-expanded={open} hitSlop={{ bottom: 4 }} style={styles.bar}>
      <H5 textTitle={label} textStyle={open ? styles.blue : styles.black} />
      <Animated.View style={{ transform: [{ rotate }] }}>
        <Arrow width={12} height={9} />
      </Animated.View>
    </PressArea>
  );
};

interface FilterRowProps {
  headerTitle?: string;
  tripCount?: number | string;
  checked?: boolean;
  onPressFilter: () => void;
  commonName?: string;
  hideCommonName?: boolean;
}

export const HomeFilterCompanyItem = ({
  headerTitle,
  tripCount,
  checked,
  onPressFilter,
  commonName,
  hideCommonName,
}: FilterRowProps) => {
  const Box = checked ? CheckBoxActive : CheckBoxInactive;
  return (
    <PressArea
      onPress={onPressFilter}
      pressOpacity={0.7}
      accessibilityRole="checkbox"
      aria-checked={!!checked}
      style={styles.row}
    >
      <View style={styles.names}>
        <View style={styles.title}>
          <H6 textTitle={headerTitle} textStyle={styles.name} />
          <BadgeRounded
            badgeTextTitle={localDigits(String(Number(tripCount) || 0))}
            badgeStyle={styles.count}
          />
        </View>
        {!hideCommonName && commonName !== 'All Company' && (
          <TextPrimary textTitle={`পরিচিত নামঃ ${commonName || '-'}`} textStyle={styles.knownName} />
        )}
      </View>
      <Box width={20} height={20} />
    </PressArea>
  );
};

interface TickFilterProps<Row> {
  rows: Row[];
  onPressRow: (row: Row) => void;
  hideCommonName?: boolean;
  resetFilter: () => void;
  onPressFilter: () => void;
}

/** Rows to tick, and below them the buttons that apply the choice or undo it. */
export const TickFilter = <Row extends TickRow>({
  rows,
  onPressRow,
  hideCommonName,
  resetFilter,
  onPressFilter,
}: TickFilterProps<Row>) => (
  <View style={styles.panel}>
    <FlatList
      data={rows}
      keyExtractor={({ company_id }) => String(company_id)}
      contentContainerStyle={styles.rows}
      renderItem={({ item }) => (
        <HomeFilterCompanyItem
          headerTitle={item.company_name}
          tripCount={item.trips}
          checked={item.checked}
          commonName={item.company_common_name}
          hideCommonName={hideCommonName}
          onPressFilter={() => onPressRow(item)}
        />
      )}
    />
    <View style={homeFilterCompanyStyle.bottomButtonView}>
      <PressArea
        onPress={resetFilter}
        style={[homeFilterCompanyStyle.resetButtonView, styles.reset]}
      >
        <H5 textTitle={i18n('Reset')} textStyle={styles.grey} />
      </PressArea>
      <ButtonMediumTertiary
        buttonTitle={i18n('Filter')}
        backgroundColor={Settings.colorPrimary}
        textColor={Settings.colorWhite}
        buttonTextStyle={styles.filterText}
        buttonStyle={styles.filter}
        onPressButton={onPressFilter}
      />
    </View>
  </View>
);

/** Says that nothing is ticked. */
export const warnOfEmptyChoice = () =>
  showToast(i18n('Filter_Selection_Warning'), { long: true, offset: 50 });

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 12,
    backgroundColor: Settings.colorWhite,
  },
  black: { flexShrink: 1, color: Settings.colorBlack },
  blue: { flexShrink: 1, color: Settings.colorPrimary },
  panel: { flex: 1 },
  rows: { paddingBottom: 40 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    marginBottom: 1,
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: Settings.colorWhite,
  },
  names: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, color: Settings.colorBlack },
  count: { minWidth: 30, backgroundColor: Settings.colorRed },
  knownName: { color: Settings.colorInfo },
  reset: { minHeight: 44, justifyContent: 'center' },
  grey: { color: Settings.colorTextGrayLight },
  filter: { width: '52%' },
  filterText: { fontWeight: 'normal' },
});
