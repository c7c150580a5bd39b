import { ports } from '@/core/ports';
import { BaseExcel } from './BaseExcel';
import { allFiles, type Row, type TableName } from './ExcelData';

type Excel = {
  /** The row with this id, or null. Rows are shared, so every reader sees a change to one. */
  readonly [T in TableName]: (id: number) => Row<T> | null;
} & {
  /** All rows in ascending id order; empty until the table has loaded. */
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

/** Typed access to the design tables: `Excel.dragonlevel(5)`, `Excel.dragonlevel_all.size`. */
export const Excel = accessors();

ports.textTable = Excel.i18n_all;
