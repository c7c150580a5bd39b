import type { Authored } from '../rows';
import { isPattern, writtenTexts, type Text } from '../texts';
import { wordTexts } from './words';

/** Every text of the sheets, and those that rules have made out of patterns. */
export function i18n(): Authored<'i18n'>[] {
  const texts = new Map<string, Text>();
  for (const text of [...writtenTexts().values(), ...wordTexts()])
    if (!isPattern(text.zh)) texts.set(text.zh, text);
  return [...texts.values()].map((text, i) => ({
    id: i + 1,
    strkey: `1_${String(i + 1).padStart(4, '0')}`,
    ...text,
  }));
}
