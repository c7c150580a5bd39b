import { convert } from './ExcelUtil';
import type { Layout } from './layout';

type AnyTable = Map<number, Record<string, unknown>>;

/**
 * All tables by name. A table's collection is there from the start, empty, and stays the same object, so
 * whoever asked for it early sees its rows later. Records are handed out themselves, never copies.
 */
class TableStore {
  readonly data = new Map<string, AnyTable>();

  /** False when the source is no table; what was stored before then stays. */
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
