import { useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { i18n } from '#/foundation/i18n';
import { getNumbersFromString } from '#/foundation/numbers';
import { PressArea } from '../buttons/PressArea';
import { Chips } from '../chips/Chips';
import { Settings } from '../theme/Settings';
import { H5 } from '../typography/Typography';
import { Dialog } from './Dialog';

interface Props {
  yearPickerModalVisibility?: boolean;
  header?: string;
  headerStyle?: StyleProp<TextStyle>;
  data?: readonly number[];
  /** 0: none */
  selectedYear?: number | null;
  setSelectedYear: (year: number) => void;
  onPressCancel: (none: 0) => void;
}

export const ModalYearPicker = ({ data = [], ...props }: Props) => {
  const [selectedYear, setSelectedYear] = useState(props.selectedYear ?? 0);
  const leave = (answer: () => void) => () => {
    answer();
    setSelectedYear(0);
  };
  const actions = [
    { title: i18n('Cancel'), act: leave(() => props.onPressCancel(0)) },
    { title: i18n('OK'), act: leave(() => props.setSelectedYear(selectedYear)) },
  ];
  return (
    <Dialog
      visible={props.yearPickerModalVisibility}
      cardStyle={styles.card}
      footer={
        <View style={styles.actions}>
          {actions.map(({ title, act }, position) => (
            <PressArea key={position} onPress={act} style={styles.action}>
              <H5 textTitle={title} textStyle={styles.actionTitle} />
            </PressArea>
          ))}
        </View>
      }
    >
      <H5 textTitle={props.header} textStyle={[styles.header, props.headerStyle]} />
      <ScrollView
        style={styles.years}
        contentContainerStyle={styles.grid}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
      >
        {data.map((year) => {
          const selected = year === selectedYear;
          const fill = selected ? Settings.colorBlue : Settings.colorWhite;
          return (
            <View key={year} style={styles.cell}>
              <Chips
                badgeText={getNumbersFromString(year)}
                onPressChips={() => setSelectedYear(year)}
                selected={selected}
                borderColor={fill}
                backgroundColor={fill}
                textColor={selected ? Settings.colorWhite : Settings.colorBlackOpacity88}
                chipsStyle={styles.chip}
              />
            </View>
          );
        })}
      </ScrollView>
    </Dialog>
  );
};

const styles = StyleSheet.create({
  card: { borderRadius: 4 },
  header: {
    alignSelf: 'stretch',
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: Settings.colorGrayLightest,
    color: Settings.colorBlack,
  },
  years: { alignSelf: 'stretch', maxHeight: 250 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', padding: 8 },
  cell: { width: '33.33%', minHeight: 46, justifyContent: 'center' },
  chip: { elevation: 0 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', padding: 8 },
  action: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  actionTitle: { color: Settings.colorPrimary },
});
