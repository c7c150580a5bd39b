import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { ExcelUtil, layouts, type TableName } from '@/excel';
import { ContentError } from '../content/files';
import type { Authored } from './rows';

const FOLDER = 'bundles/excel';

/** The CSV files of a table: a single file, a folder of files split by feature, or both. */
export function sheetFiles(name: string): string[] {
  const folder = join(FOLDER, name);
  const parts = existsSync(folder) ? readdirSync(folder).sort() : [];
  return [`${folder}.csv`, ...parts.map((part) => join(folder, part))].filter((file) => existsSync(file));
}

export const readSheet = (file: string): Record<string, string>[] => {
  const text = readFileSync(file, 'utf8');
  return ExcelUtil.excelToObject(text.endsWith('\n') ? text : `${text}\n`);
};

/** The rows of a table's CSV files. Columns that are always empty can be omitted. */
export function sheet<T extends TableName>(name: T): Authored<T>[] {
  return sheetFiles(name).flatMap((file) =>
    readSheet(file).map((row) => {
      for (const column of Object.keys(row))
        if (!(column in layouts[name])) throw new ContentError(`${file} has an unknown column "${column}".`);
      return { ...row, id: Number(row.id) } as Authored<T>;
    }),
  );
}
