import type { ReactElement, ReactNode } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { ButtonMediumTertiary } from '#/components/buttons/Buttons';
import { PressArea } from '#/components/buttons/PressArea';
import { CheckBoxActive, CheckBoxInactive } from '#/components/icons/Icons';
import { homeFilterCompanyStyle } from '#/components/styles/HomeStyles';
import { Settings } from '#/components/theme/Settings';
import { H5 } from '#/components/typography/Typography';
import { type Tickable, tapRow } from './tickRows';

interface TickBoxRowProps {
  checked?: boolean;
  onPress: () => void;
  children: ReactNode;
}

export const TickBoxRow = ({ checked, onPress, children }: TickBoxRowProps) => {
  const Box = checked ? CheckBoxActive : CheckBoxInactive;
  return (
    <PressArea
      onPress={onPress}
      pressOpacity={0.7}
      accessibilityRole="checkbox"
      aria-checked={!!checked}
      style={styles.row}
    >
      <View style={styles.content}>{children}</View>
      <Box width={20} height={20} />
    </PressArea>
  );
};

interface Button {
  title: string;
  onPress: () => void;
}

interface TickListProps<Row> {
  /** The first one stands for all the others. */
  rows: Row[];
  onChange: (rows: Row[]) => void;
  keyOf: (row: Row) => unknown;
  renderRow: (row: Row, onPress: () => void) => ReactElement;
  undo: Button;
  apply: Button;
}

/** Rows to tick, and below them the buttons that undo the choice or apply it. */
export const TickList = <Row extends Tickable>({
  rows,
  onChange,
  keyOf,
  renderRow,
  undo,
  apply,
}: TickListProps<Row>) => (
  <View style={styles.list}>
    <FlatList
      data={rows}
      keyExtractor={(row) => String(keyOf(row))}
      contentContainerStyle={styles.rows}
      renderItem={({ item }) => renderRow(item, () => onChange(tapRow(rows, item)))}
    />
    <View style={homeFilterCompanyStyle.bottomButtonView}>
      <PressArea
        onPress={undo.onPress}
        style={[homeFilterCompanyStyle.resetButtonView, styles.undo]}
      >
        <H5 textTitle={undo.title} textStyle={styles.undoText} />
      </PressArea>
      <ButtonMediumTertiary
        buttonTitle={apply.title}
        backgroundColor={Settings.colorPrimary}
        textColor={Settings.colorWhite}
        buttonTextStyle={styles.applyText}
        buttonStyle={styles.apply}
        onPressButton={apply.onPress}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  list: { flex: 1 },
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
  content: { flex: 1 },
  undo: { minHeight: 44, justifyContent: 'center' },
  undoText: { color: Settings.colorTextGrayLight },
  apply: { width: '52%' },
  applyText: { fontWeight: 'normal' },
});
