import { useState } from 'react';
import { PressArea, type PressAreaProps } from '#/components/buttons/PressArea';
import { useChosenRow } from '#/components/views/ChoiceScroll';

/** One row of several to choose from. */
export const RadioRow = ({ checked, ...props }: PressAreaProps & { checked: boolean }) => (
  <PressArea
    ref={useChosenRow(checked)}
    accessibilityRole="radio"
    aria-checked={checked}
    {...props}
  />
);

interface RadioRowsProps<Row> {
  rows?: readonly Row[];
  /** The position of the chosen row. It is followed when it changes; in between, presses count. */
  marked?: number;
  onMark: (row: Row, position: number) => void;
  /** how a row looks, and what stands in it */
  row: (row: Row, isMarked: boolean, position: number) => Omit<PressAreaProps, 'onPress'>;
}

/** Rows of which one is chosen, with whatever mark and text. */
export function RadioRows<Row>({ rows = [], marked, onMark, row }: RadioRowsProps<Row>) {
  const [chosen, setChosen] = useState(marked);
  const [followed, setFollowed] = useState(marked);
  if (followed !== marked) {
    setFollowed(marked);
    setChosen(marked);
  }
  return rows.map((item, position) => (
    <RadioRow
      // A list that arrives under the finger must not change what the finger presses.
      key={typeof item === 'string' ? item : position}
      checked={position === chosen}
      {...row(item, position === chosen, position)}
      onPress={() => {
        setChosen(position);
        onMark(item, position);
      }}
    />
  ));
}
