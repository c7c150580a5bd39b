/*
 * The table "i18n" out of the files beside the rooms' other texts: `bundles/excel/i18n/<room>.csv` with the
 * columns zh, hk, en, ja, ko. The Chinese text is the key; ids follow from the order.
 */
import { readFileSync } from 'node:fs';
import { excelToObject } from '@/excel/csv';
import { filesOf } from '../files';

export const LANGUAGES = ['zh', 'hk', 'en', 'ja', 'ko'] as const;

export type Translated = Record<(typeof LANGUAGES)[number], string>;

/** All texts of the game in their languages. A text in two files is an error. */
export function translations(): (Translated & { file: string })[] {
  const places = new Map<string, string>();
  return filesOf('bundles/excel/i18n', /\.csv$/).flatMap((file) => {
    const text = readFileSync(file, 'utf8');
    const rows = excelToObject(text.endsWith('\n') ? text : `${text}\n`);
    return rows.map((row, i) => {
      const place = `${file}:${i + 2}`;
      const unknown = Object.keys(row).find((column) => !LANGUAGES.includes(column as keyof Translated));
      if (unknown !== undefined) throw new Error(`${place}: a column "${unknown}" is not known`);
      if (!row.zh) throw new Error(`${place}: the Chinese text is missing, and it is the key`);
      const first = places.get(row.zh);
      if (first) throw new Error(`"${row.zh}" stands in ${first} and in ${place}`);
      places.set(row.zh, place);
      return { zh: row.zh, hk: row.hk ?? '', en: row.en ?? '', ja: row.ja ?? '', ko: row.ko ?? '', file };
    });
  });
}

/** The rows of the table "i18n". */
export const i18nRows = (): ({ id: number; strkey: string } & Translated)[] =>
  translations().map(({ zh, hk, en, ja, ko }, i) => {
    const id = i + 1;
    return { id, strkey: `1_${String(id).padStart(4, '0')}`, zh, hk, en, ja, ko };
  });
