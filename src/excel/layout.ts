import type { CellType, CellValues } from './cells';

/** A table's columns in order, with their cell types. The first column is the id. */
export type Layout = Readonly<Record<string, CellType>>;

declare const mark: unique symbol;

type Marked = { readonly [mark]: true };
type Unread<T extends CellType | Layout> = T extends CellType
  ? T & Marked
  : { readonly [Column in keyof T]: T[Column] & Marked };

/**
 * Marks a column, or a group of columns, that no code reads. Row types leave them out, so a column can't be read
 * without removing its mark. The content check finds columns that lack one.
 */
export const unread = <const T extends CellType | Layout>(columns: T): Unread<T> => columns as Unread<T>;

type ReadColumn<L extends Layout> = {
  [Column in keyof L]: L[Column] extends Marked ? never : Column;
}[keyof L];

/** Mapping over the layout's own keys keeps the columns' comments, which editors show at every use. */
type Cells<L extends Layout, Columns extends keyof L> = {
  -readonly [Column in Columns]: CellValues[L[Column]];
};

/** The type of a parsed row. */
export type RowOf<L extends Layout> = Cells<L, ReadColumn<L>>;

/** The exported form of a table: every cell is a string, in header order. */
export interface TableFile {
  cname?: string;
  header: readonly string[];
  rows?: Readonly<Record<string, readonly string[]>>;
}
