/** A label with its value behind it, or on the line `below`. */
export interface Field {
  label?: string;
  value?: string;
  below?: boolean;
  /** in a small frame */
  badge?: string;
  /** somebody's own words, with their line breaks */
  words?: string;
}

interface Column {
  title: string;
  /** in percent */
  width: number;
  align?: 'left' | 'center' | 'right';
}
export interface Cell {
  text: string;
  /** in smaller letters on the next line */
  below?: string;
  /** at the end of the same line */
  aside?: string;
  weight?: Weight;
}
export type Weight = 400 | 500 | 600 | 700;
export interface Row {
  cells: (string | Cell)[];
  weight?: Weight;
  /** The page ends with this row. */
  endsPage?: boolean;
}
export interface Table {
  columns: Column[];
  rows: Row[];
}

export interface Section {
  title?: string;
  /** one below the other, with their values in line */
  fields?: Field[];
  /** rows of cells, in each the fields that stand side by side */
  grid?: Field[][][];
  table?: Table;
}

/** An invoice or a receipt, for the screen and for paper alike. */
export interface PrintedDocument {
  logo: 'QorvanLogoRed' | 'QvTrackerLogo';
  heading: string;
  header: Field[];
  /** Those of one list stand side by side. */
  sections: Section[][];
  /** a second page */
  goods?: { number: string; table?: Table; note?: string };
  footer: string;
}
