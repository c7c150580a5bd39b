import { allFiles, type TableName } from './ExcelData';
import type { TableFile } from './layout';
import { arcade } from './layouts/arcade';
import { live } from './layouts/live';
import { squads } from './layouts/squads';

/** The files of the bundle "excel" that hold tables. A new player's first battle downloads only `main`. */
export const PACKS = { main: 'tables', sideGames: 'side-tables', allLanguages: 'i18n-table' } as const;

export type PackName = (typeof PACKS)[keyof typeof PACKS];

/** A table stored column by column, which compresses a third better than row by row. */
export interface PackedTable {
  readonly header: readonly string[];
  readonly columns: readonly (readonly string[])[];
}

export type Pack = Partial<Record<TableName, PackedTable>>;

export function packOf(name: TableName): PackName {
  if (name === 'i18n') return PACKS.allLanguages;
  return name in arcade || name in live || name in squads ? PACKS.sideGames : PACKS.main;
}

/** In load order. */
export const tablesIn = (pack: PackName): TableName[] => allFiles.filter((name) => packOf(name) === pack);

export function packTable({ header, rows = {} }: TableFile): PackedTable {
  const cells = Object.values(rows);
  return { header, columns: header.map((_, column) => cells.map((row) => row[column])) };
}

export function unpackTable({ header, columns }: PackedTable): TableFile {
  const rows: Record<string, string[]> = {};
  columns[0].forEach((id, row) => (rows[id] = columns.map((column) => column[row])));
  return { header, rows };
}
