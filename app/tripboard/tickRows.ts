import type { Id } from '#/foundation/records';

/** One row to tick in a filter, with the number of trips behind it. */
export interface TickRow {
  company_id: Id;
  company_name?: string;
  company_common_name?: string;
  trips?: number | string;
  checked?: boolean;
}

const tick = <Row extends TickRow>(row: Row, checked: boolean): Row =>
  Boolean(row.checked) === checked ? row : { ...row, checked };

/** Ticks the row that stands for all the others, and nothing else. */
export const tickAll = <Row extends TickRow>([all, ...others]: Row[]): Row[] => [
  tick(all, true),
  ...others.map((row) => tick(row, false)),
];

/** After a tap on a row; the first one stands for all the others, and whoever ticks those ticks it. */
export const tapRow = <Row extends TickRow>(rows: Row[], tapped: Row): Row[] => {
  const [all, ...others] = rows;
  if (tapped === all) return all.checked ? [tick(all, false), ...others] : tickAll(rows);
  const next = others.map((row) => (row === tapped ? tick(row, !row.checked) : row));
  return next.every(({ checked }) => checked) ? tickAll(rows) : [tick(all, false), ...next];
};

/** The ticked rows without the one for all; those that it stands for when it is ticked itself. */
export const chosenRows = <Row extends TickRow>([all, ...others]: Row[]): Row[] =>
  all?.checked ? others : others.filter(({ checked }) => checked);
