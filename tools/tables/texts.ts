import { ContentError } from '../content/files';
import { readSheet, sheetFiles } from './sheets';

export const LANGUAGES = ['zh', 'hk', 'en', 'ja', 'ko'] as const;

/** A text in every language. The simplified Chinese text is its key. */
export type Text = Record<(typeof LANGUAGES)[number], string>;

/** A text with a named placeholder, such as "{weapon}", is a pattern for rules to fill. It is not shipped. */
export const isPattern = (text: string): boolean => /\{[^\d}]/.test(text);

const read = (): Map<string, Text> => {
  const texts = new Map<string, Text>();
  for (const file of sheetFiles('i18n'))
    for (const row of readSheet(file) as Text[]) {
      if (texts.has(row.zh)) throw new ContentError(`${file} has "${row.zh}" a second time.`);
      texts.set(row.zh, row);
    }
  return texts;
};

let sheets: Map<string, Text> | null = null;

/** All texts from the CSV files, by key. */
export const writtenTexts = (): ReadonlyMap<string, Text> => (sheets ??= read());

export function textOf(zh: string): Text {
  const text = writtenTexts().get(zh);
  if (!text) throw new ContentError(`"${zh}" has no translations in bundles/excel/i18n/.`);
  return text;
}

/** Builds a text by calling a function for each language. */
export const inEach = (change: (language: keyof Text) => string): Text =>
  Object.fromEntries(LANGUAGES.map((language) => [language, change(language)])) as Text;
