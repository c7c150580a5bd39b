import { readFileSync } from 'node:fs';
import { ExcelUtil, layouts, type Row, type TableName } from '@/excel';
import { packOf, unpackTable, type Pack, type PackName } from '@/excel/packs';

export type Language = 'zh' | 'hk' | 'en' | 'ja' | 'ko';

const WANTED = ['i18n', 'dragonlevel', 'dragonskill', 'dragonword'] as const;

export type ReadTables = { [T in (typeof WANTED)[number]]: Row<T>[] };

/** A pack that the tables stage of the build has written. */
export const readPack = (pack: PackName): Pack =>
  JSON.parse(readFileSync(`.content/excel/${pack}.json`, 'utf8')) as Pack;

/** Reads a built table. */
export function readTable<T extends TableName>(name: T): Row<T>[] {
  const file = unpackTable(readPack(packOf(name))[name]!);
  return [...(ExcelUtil.convert(file, layouts[name])?.values() ?? [])] as Row<T>[];
}

/** Reads the tables that contain texts, in their exported form. */
export const readTables = (): ReadTables =>
  Object.fromEntries(WANTED.map((name) => [name, readTable(name)])) as ReadTables;
