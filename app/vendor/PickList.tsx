import { type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { CloseIconSearch } from '#/components/icons/Icons';
import {
  InputTextOutlined,
  type InputTextOutlinedProps,
} from '#/components/inputs/InputTextOutlined';
import { LongList } from '#/components/lists/LongList';
import { Settings } from '#/components/theme/Settings';
import { westernDigits } from '#/foundation/bengaliDigits';
import { i18n, type TextKey } from '#/foundation/i18n';
import {
  CardTruckDocumentsAllTypes,
  type TruckCardProps,
} from '#/trucks/CardTruckDocumentsAllTypes';

interface Search<Row> {
  placeholder: TextKey;
  /** the texts of a row that it looks through */
  textsOf: (row: Row) => unknown[];
  notFound: ReactNode;
}

interface Props<Row> {
  /** nothing while they aren't known */
  rows?: readonly Row[];
  keyOf: (row: Row) => unknown;
  cardOf: (row: Row) => TruckCardProps;
  search?: Search<Row>;
  empty: ReactNode;
  /** Makes room for what a search finds. */
  intro?: ReactNode;
  header?: ReactNode;
  chosen?: unknown;
  /** Gets nothing once another search makes the choice void. */
  onChoose: (row?: Row) => void;
}

/** However a number is typed: with blanks for its hyphens, in capitals, in Bangla digits. */
const plain = (text: unknown) =>
  westernDigits(String(text ?? ''))
    .toLowerCase()
    .replace(/[\s-]/g, '');

/** Trucks or drivers, one of which can be chosen. */
export const PickList = <Row,>({ search, chosen, onChoose, cardOf, ...props }: Props<Row>) => {
  const { rows } = props;
  const [text, setText] = useState('');
  const field = useRef<TextInputInstance>(null);
  const textsOf = search?.textsOf;
  const found = useMemo(() => {
    const wanted = plain(text);
    return wanted && textsOf
      ? rows?.filter((row) => textsOf(row).some((one) => plain(one).includes(wanted)))
      : rows;
  }, [rows, text, textsOf]);

  const change = (typed: string) => {
    setText(typed);
    onChoose();
  };
  const clear = () => {
    change('');
    field.current?.blur();
  };
  const clearIcon: InputTextOutlinedProps = text
    ? {
        rightComponentFunc: () => <CloseIconSearch />,
        rightIconLabel: i18n('Spoken_Clear'),
        onPressRightIcon: clear,
      }
    : {};
  const renderRow = useCallback(
    (row: Row) => (
      <CardTruckDocumentsAllTypes
        {...cardOf(row)}
        activeValue={row === chosen}
        onPressCard={() => onChoose(row)}
        containerStyle={[styles.card, row === chosen && styles.chosen]}
      />
    ),
    [cardOf, chosen, onChoose],
  );

  return (
    <LongList
      rows={found}
      keyOf={props.keyOf}
      renderRow={renderRow}
      header={
        <>
          {!text && props.intro}
          {props.header}
          {search && !!rows?.length && (
            <View style={styles.search}>
              <InputTextOutlined
                inputRef={field}
                value={text}
                onChangeText={change}
                placeholder={i18n(search.placeholder)}
                leftIcon="magnify"
                style={styles.searchText}
                {...clearIcon}
              />
            </View>
          )}
        </>
      }
      empty={rows?.length ? search?.notFound : props.empty}
    />
  );
};

const styles = StyleSheet.create({
  searchText: { fontSize: 14 },
  search: { marginTop: 12, marginHorizontal: 12 },
  card: { marginTop: 12, marginHorizontal: 12, borderWidth: 1, borderColor: 'transparent' },
  chosen: { borderColor: Settings.colorPrimary },
});
