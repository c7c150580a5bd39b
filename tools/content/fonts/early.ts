/* Finds the texts shown up to the end of the first battle. Their glyphs ship in separate font files. */
import type { CodeText } from '../texts/code';
import type { ReadTables } from '../texts/tables';

const START_FOLDERS = /^(src\/(start|ui|battle|core)|bundles\/(resources|common|game))\//;
/** The weapons in the first battle's chests; -1 stands for the general perks. */
const WEAPONS = [1, 9, 13, 15, -1];

export interface EarlyTexts {
  /** Titles and buttons. */
  heavy: string[];
  /** Body text. */
  plain: string[];
}

export function earlyTexts(
  code: CodeText[],
  { dragonlevel, dragonskill, dragonword }: ReadTables,
): EarlyTexts {
  const texts = code.filter(({ file }) => START_FOLDERS.test(file)).map(({ text }) => text);
  texts.push(dragonlevel[0].levelname);
  const weapons = dragonskill.filter(({ id }) => WEAPONS.includes(id));
  const perks = dragonword.filter(({ weaponId, jiesuo }) => WEAPONS.includes(weaponId) && jiesuo <= 1);
  return {
    heavy: [...texts, ...weapons.map((row) => row.skillname), ...perks.map((row) => row.citiaobiaoti)],
    plain: [...texts, ...weapons.map((row) => row.skilldescitiao), ...perks.map((row) => row.citiaomiaoshu)],
  };
}
