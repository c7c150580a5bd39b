import { BaseExcel } from './BaseExcel';
import { allFiles, type Row, type TableName } from './ExcelData';

type Excel = {
  /** The row with this id, or null. Rows are shared: what one reader changes, all see. */
  readonly [T in TableName]: (id: number) => Row<T> | null;
} & {
  /** All rows by rising id; empty before the table is loaded. */
  readonly [T in TableName as `${T}_all`]: ReadonlyMap<number, Row<T>>;
};

function accessors(): Excel {
  const excel: Record<string, unknown> = {};
  for (const name of allFiles) {
    const table = BaseExcel.getAllData(name);
    excel[name] = (id: number) => table.get(id) ?? null;
    excel[`${name}_all`] = table;
  }
  return excel as Excel;
}

/** How the game reads its design tables: `Excel.dragonlevel(5)`, `Excel.dragonlevel_all.size`. */
export const Excel = accessors();
