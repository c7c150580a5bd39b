import { allFiles, ExcelUtil, layouts, type Row, type TableName } from '@/excel';
import type { Table } from '../tables';

export interface Problem {
  /** The table and its row, or the file. */
  place: string;
  what: string;
}

/** The parsed tables, as the game reads them. */
export type Loaded = { readonly [T in TableName]: ReadonlyMap<number, Row<T>> };

export const load = (tables: Record<TableName, Table>): Loaded =>
  Object.fromEntries(
    allFiles.map((name) => [name, ExcelUtil.convert(tables[name], layouts[name])]),
  ) as unknown as Loaded;
