import type { CellType, CellValues } from './cells';

/** The columns of a table in their order, each with the kind of its cells. The first is the id. */
export type Layout = Readonly<Record<string, CellType>>;

/** A row as its readers see it. */
export type RowOf<L extends Layout> = { -readonly [Column in keyof L]: CellValues[L[Column]] };

/** A table as the export writes it: every cell is a text, in the order of the header. */
export interface TableFile {
  cname?: string;
  header: readonly string[];
  rows?: Readonly<Record<string, readonly string[]>>;
}
