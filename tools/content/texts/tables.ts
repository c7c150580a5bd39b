import { readFileSync } from 'node:fs';
import { ExcelUtil, layouts, type Row } from '@/excel';
import { packOf, unpackTable, type Pack, type PackName } from '@/excel/packs';

export type Language = 'zh' | 'hk' | 'en' | 'ja' | 'ko';

const WANTED = ['i18n', 'dragonlevel', 'dragonskill', 'dragonword'] as const;

export type ReadTables = { [T in (typeof WANTED)[number]]: Row<T>[] };

/** A pack that the tables stage of the build has written. */
export const readPack = (pack: PackName): Pack =>
  JSON.parse(readFileSync(`.content/excel/${pack}.json`, 'utf8')) as Pack;

/** Reads the tables that contain texts, in their exported form. */
export function readTables(): ReadTables {
  const rows = WANTED.map((name) => {
    const file = unpackTable(readPack(packOf(name))[name]!);
    return [name, [...(ExcelUtil.convert(file, layouts[name])?.values() ?? [])]];
  });
  return Object.fromEntries(rows) as ReadTables;
}
