/* What a player reads up to the end of the first battle: its characters come in files of their own. */
import type { CodeText } from '../texts/code';
import type { ReadTables } from '../texts/tables';

const ROOMS = /^(src\/(start|ui|battle|core)|bundles\/(resources|common|game))\//;
/** The weapons of the first battle's boxes, and what helps all of them. */
const WEAPONS = [1, 9, 13, 15, -1];

export interface EarlyTexts {
  /** Titles and buttons. */
  heavy: string[];
  /** Running text. */
  plain: string[];
}

export function earlyTexts(
  code: CodeText[],
  { dragonlevel, dragonskill, dragonword }: ReadTables,
): EarlyTexts {
  const rooms = code.filter(({ file }) => ROOMS.test(file)).map(({ text }) => text);
  rooms.push(dragonlevel[0].levelname);
  const weapons = dragonskill.filter(({ id }) => WEAPONS.includes(id));
  const perks = dragonword.filter(({ weaponId, jiesuo }) => WEAPONS.includes(weaponId) && jiesuo <= 1);
  return {
    heavy: [...rooms, ...weapons.map((row) => row.skillname), ...perks.map((row) => row.citiaobiaoti)],
    plain: [...rooms, ...weapons.map((row) => row.skilldescitiao), ...perks.map((row) => row.citiaomiaoshu)],
  };
}
