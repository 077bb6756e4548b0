/** A row to tick. The first one of a list stands for all the others. */
export interface Tickable {
  checked?: boolean;
}

const tick = <Row extends Tickable>(row: Row, checked: boolean): Row =>
  Boolean(row.checked) === checked ? row : { ...row, checked };

/** Ticks the row that stands for all the others, and nothing else. */
export const tickAll = <Row extends Tickable>([all, ...others]: Row[]): Row[] => [
  tick(all, true),
  ...others.map((row) => tick(row, false)),
];

/** After a tap on a row; whoever ticks all the others ticks the first one. */
export const tapRow = <Row extends Tickable>(rows: Row[], tapped: Row): Row[] => {
  const [all, ...others] = rows;
  if (tapped === all) return all.checked ? [tick(all, false), ...others] : tickAll(rows);
  const next = others.map((row) => (row === tapped ? tick(row, !row.checked) : row));
  return next.every(({ checked }) => checked) ? tickAll(rows) : [tick(all, false), ...next];
};

/** The ticked rows without the one for all; those that it stands for when it is ticked itself. */
export const chosenRows = <Row extends Tickable>([all, ...others]: Row[]): Row[] =>
  all?.checked ? others : others.filter(({ checked }) => checked);
