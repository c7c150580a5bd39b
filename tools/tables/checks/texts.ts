/*
 * Reports texts shown to the player that lack a translation. `shownTexts` walks the columns listed
 * in `shown` and keeps each distinct text with the place of its first use. `checkTexts` then looks
 * each one up by its exact `zh` value in the i18n table and names the languages without a text.
 */
import type { Row, TableName } from '@/excel';
import { LANGUAGES } from '../texts';
import type { Loaded, Problem } from './problem';

/** The columns that are shown to the player. */
type Shown = { readonly [T in TableName]?: readonly (keyof Row<T> & string)[] };

/**
 * The type rejects a column that its table doesn't have, but a player-facing column left out of
 * this list goes unnoticed.
 */
const shown: Shown = {
  dragonlevel: ['levelname'],
  dragonskill: ['skillname', 'skilldesc', 'skilldescitiao', 'unlockstr'],
  dragonword: ['citiaobiaoti', 'citiaomiaoshu', 'citiaomiaoshu2'],
  dragonenewmodule: ['fubenname'],
  dragonconfig2: ['stringvalue'],
  dragongongao: ['desc', 'content'],
  attributeType: ['name'],
  attributeUplevel: ['name'],
  levelUpReward: ['otherRewardName', 'infoStr'],
  collectibles: ['goodsname'],
  module_unlock: ['name', 'infoStr'],
  gameProp: ['name', 'des'],
  hallBtnConfig: ['showName'],
  moreGameConfig: ['name'],
  todayShop: ['showName'],
  guajibox: ['name', 'boxtip'],
  yuekaconfig: ['name'],
  sevenday: ['day'],
  taskTypeEnum: ['info'],
  cblDayReward: ['title'],
  fuwanfaguidragonbullet: ['bulletname', 'bulletdesc'],
  zhibodragonbullet: ['bulletname', 'bulletdesc'],
  zhiboguagualebullet: ['name'],
  zhibodongdonglebullet: ['name'],
  zhiboguagualecitiao: ['desc'],
  zhibodongdonglecitiao: ['desc'],
  zhibozuandicitiao: ['desc'],
  kpbldaqiangjineng: ['name'],
  zhiboweikongct: ['name', 'effect'],
  bounceBuff: ['name', 'desc'],
  zhibohechengguaiwu: ['Mostername'],
  zhibozhongjiangshibuff: ['Entryname'],
  zhiboduichongcitiao: ['Entryname'],
};

/** The translation key of a task text, whose X is a placeholder for the count. */
const keyOf = (text: string) => text.replace('X', '{1}');

export interface ShownText {
  text: string;
  place: string;
}

/** Every player-facing text in the tables. */
function shownTexts(tables: Loaded): ShownText[] {
  const texts = new Map<string, string>();
  // A column holds either one string or a list of strings; wrapping it in an array and flattening
  // handles both.
  for (const [name, columns] of Object.entries(shown) as [TableName, readonly string[]][])
    for (const [id, row] of tables[name] as ReadonlyMap<number, object>)
      for (const column of columns)
        for (const cell of [(row as Record<string, string | string[]>)[column]].flat()) {
          // Task texts are looked up with the placeholder filled in: "Win X games" becomes "Win
          // {1} games". Only the first X is replaced.
          const text = name === 'taskTypeEnum' ? keyOf(cell) : cell;
          if (text && !texts.has(text)) texts.set(text, `${name} ${id}`);
        }
  return [...texts].map(([text, place]) => ({ text, place }));
}

/** Numbers and symbols need no translation. */
const hasLetters = (text: string) => /\p{L}/u.test(text);

export function checkTexts(tables: Loaded): Problem[] {
  // If two rows share the same `zh`, the later one is used.
  const known = new Map([...tables.i18n.values()].map((row) => [row.zh, row]));
  return shownTexts(tables).flatMap(({ text, place }) => {
    if (!hasLetters(text)) return [];
    const row = known.get(text);
    // An empty translation counts as missing, and a text without any row lacks every language.
    const missing = LANGUAGES.filter((language) => !row?.[language]);
    return missing.length > 0
      ? [{ place, what: `"${text}" lacks ${missing.join(', ')} in bundles/excel/i18n/` }]
      : [];
  });
}
