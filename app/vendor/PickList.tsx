import { type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { CloseIconSearch } from '#/components/icons/Icons';
import {
  InputTextOutlined,
  type InputTextOutlinedProps,
} from '#/components/inputs/InputTextOutlined';
import { LongList } from '#/components/lists/LongList';
import { TryAgainRow } from '#/components/lists/TryAgainRow';
import { Settings } from '#/components/theme/Settings';
import { westernDigits } from '#/foundation/bengaliDigits';
import { i18n } from '#/foundation/i18n';
import { CardTruckDocumentsAllTypes } from '#/trucks/CardTruckDocumentsAllTypes';
import { Nothing } from './listParts';
import { type Choice, pickKinds } from './pickKinds';

interface Props {
  kind: keyof typeof pickKinds;
  /** nothing while they aren't known */
  rows?: readonly Choice[];
  isLoading: boolean;
  /** where they could not be had */
  onTryAgain?: () => void;
  /** Makes room for what a search finds. */
  intro?: ReactNode;
  header?: ReactNode;
  chosen?: Choice;
  /** Gets nothing once another search makes the choice void. */
  onChoose: (row?: Choice) => void;
  /** Leads to the entry of one that can't be found. */
  onAdd: () => void;
}

const none: readonly Choice[] = [];
const keyOf = ({ truck_id, known_truck_id, known_driver_id }: Choice) =>
  truck_id ?? known_truck_id ?? known_driver_id;

/** However a number is typed: with blanks for its hyphens, in capitals, in Bangla digits. */
const plain = (text: unknown) =>
  westernDigits(String(text ?? ''))
    .toLowerCase()
    .replace(/[\s-]/g, '');

/** Trucks or drivers, one of which can be chosen for a trip. */
export const PickList = ({ kind, rows, chosen, onChoose, onTryAgain, ...props }: Props) => {
  const { cardOf, empty, search } = pickKinds[kind];
  const [text, setText] = useState('');
  const field = useRef<TextInputInstance>(null);
  const found = useMemo(() => {
    const wanted = plain(text);
    if (!wanted) return rows;
    return rows?.filter((row) => search?.textsOf(row).some((one) => plain(one).includes(wanted)));
  }, [rows, text, search]);

  const change = (typed: string) => {
    setText(typed);
    onChoose();
  };
  const clearIcon: InputTextOutlinedProps = text
    ? {
        rightComponentFunc: () => <CloseIconSearch />,
        rightIconLabel: i18n('Spoken_Clear'),
        onPressRightIcon: () => {
          change('');
          field.current?.blur();
        },
      }
    : {};
  const renderRow = useCallback(
    (row: Choice) => (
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
      rows={onTryAgain ? none : found}
      keyOf={keyOf}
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
      empty={
        !props.isLoading &&
        !onTryAgain &&
        (search && text ? (
          <Nothing {...search.notFound} onPress={props.onAdd} />
        ) : (
          <Nothing {...empty} />
        ))
      }
      footer={onTryAgain && <TryAgainRow onPress={onTryAgain} />}
    />
  );
};

const styles = StyleSheet.create({
  search: { marginTop: 12, marginHorizontal: 12 },
  searchText: { fontSize: 14 },
  card: { marginTop: 12, marginHorizontal: 12, borderWidth: 1, borderColor: 'transparent' },
  chosen: { borderColor: Settings.colorPrimary },
});
