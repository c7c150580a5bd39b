import { convert } from './ExcelUtil';
import type { Layout } from './layout';

type AnyTable = Map<number, Record<string, unknown>>;

/**
 * All tables by name. Each table's map is created once and refilled on load, so a reference taken early stays
 * valid. Rows are shared, not copied.
 */
class TableStore {
  readonly data = new Map<string, AnyTable>();

  /** Returns false and keeps the previous rows if the source is not a valid table. */
  loadData(name: string, source: unknown, layout: Layout): boolean {
    const rows = convert(source, layout);
    if (!rows) return false;
    const table = this.getAllData(name);
    table.clear();
    rows.forEach((row, id) => table.set(id, row));
    return true;
  }

  getData(name: string, id: number): Record<string, unknown> | null {
    return this.data.get(name)?.get(id) ?? null;
  }

  getAllData(name: string): AnyTable {
    let table = this.data.get(name);
    if (!table) this.data.set(name, (table = new Map()));
    return table;
  }
}

export const BaseExcel = new TableStore();
