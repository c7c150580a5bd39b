import type { Authored } from '../rows';
import { sheet } from '../sheets';
import { inEach, isPattern, textOf, writtenTexts, type Text } from '../texts';
import { wordTexts } from './words';

/** The names of the shards of all weapons and collectibles. */
function shardNames(): Text[] {
  const pattern = textOf('{thing}碎片');
  const names = [
    ...sheet('dragonskill').map((row) => row.skillname),
    ...sheet('collectibles').map((row) => row.goodsname),
  ];
  return names.map((name) => {
    const thing = textOf(String(name));
    return inEach((language) => pattern[language].replace('{thing}', thing[language]));
  });
}

/** All texts from the CSV files, plus those that rules generate from patterns. */
export function i18n(): Authored<'i18n'>[] {
  const texts = new Map<string, Text>();
  for (const text of [...writtenTexts().values(), ...wordTexts(), ...shardNames()])
    if (!isPattern(text.zh)) texts.set(text.zh, text);
  return [...texts.values()].map((text, i) => ({
    id: i + 1,
    strkey: `1_${String(i + 1).padStart(4, '0')}`,
    ...text,
  }));
}
