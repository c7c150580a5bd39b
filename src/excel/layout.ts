import type { CellType, CellValues } from './cells';

/** A table's columns in order, with their cell types. The first column is the id. */
export type Layout = Readonly<Record<string, CellType>>;

/** The type of a parsed row. */
export type RowOf<L extends Layout> = { -readonly [Column in keyof L]: CellValues[L[Column]] };

/** The exported form of a table: every cell is a string, in header order. */
export interface TableFile {
  cname?: string;
  header: readonly string[];
  rows?: Readonly<Record<string, readonly string[]>>;
}
