/* Checks that every text shown by code and prefabs is translated into every language. */
import { textsOfCode } from '../texts/code';
import { readTables } from '../texts/tables';
import type { Findings, Gap } from '../findings';

export default async function checkTexts(): Promise<Findings> {
  // The Chinese text is the key of a translation, which is why the languages checked below leave
  // out zh.
  const known = new Map(readTables().i18n.map((row) => [row.zh, row]));
  const texts = await textsOfCode();
  const gaps = texts.flatMap(({ text, file, line, composed }) => {
    const gap = (what: string): Gap => ({ kind: 'texts', what, place: `${file}:${line}` });
    // A composed text is reported without a lookup, since its pieces can't match a whole row.
    if (composed) return gap(`"${text}" is put together: only a text with {1} can be translated`);
    const row = known.get(text);
    // A text without a row lacks all four languages, and an empty cell counts as missing too.
    const missing = (['hk', 'en', 'ja', 'ko'] as const).filter((language) => !row?.[language]);
    return missing.length > 0 ? gap(`"${text}" lacks ${missing.join(', ')} in bundles/excel/i18n/`) : [];
  });
  return { checked: { texts: texts.length }, gaps };
}
