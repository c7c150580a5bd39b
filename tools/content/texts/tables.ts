import { readFileSync } from 'node:fs';
import { ExcelUtil, layouts, type Row, type TableName } from '@/excel';

export type Language = 'zh' | 'hk' | 'en' | 'ja' | 'ko';

const TABLES = '.content/excel/tables.json';
const WANTED = ['i18n', 'dragonlevel', 'dragonskill', 'dragonword'] as const;

export type ReadTables = { [T in (typeof WANTED)[number]]: Row<T>[] };

/** The tables that texts are taken from, as the game will read them. They are built before. */
export function readTables(): ReadTables {
  const file = JSON.parse(readFileSync(TABLES, 'utf8')) as Record<TableName, unknown>;
  const rows = WANTED.map((name) => [
    name,
    [...(ExcelUtil.convert(file[name], layouts[name])?.values() ?? [])],
  ]);
  return Object.fromEntries(rows) as ReadTables;
}
