import type { Row } from '@/excel';
import type { WeaponRow } from './contracts';
import { Logic_BuffControl } from './Logic_BuffControl';
import { Logic_Game } from './Logic_Game';
import { prepareWeapons } from './skills';

export type WordRow = Row<'dragonword'>;

export enum BoxType {
  perk = 1,
  weapon = 2,
  /** Perks of the best quality. */
  good = 3,
  /** Perks for all weapons, which make up for a higher difficulty. */
  gift = 99,
}

/** The cards of an offer: at most three perks or weapons. */
export interface Offer {
  readonly boxtype: BoxType;
  readonly words: readonly WordRow[];
  readonly weapons: readonly WeaponRow[];
}

/**
 * Draws a chest's offer. A weapon chest holds perks if no weapon is left. A refresh (`again`) favours rare
 * perks.
 */
export function drawOffer(boxtype: BoxType, again = false): Offer {
  const { levelNanDu, gameWordActionData: script } = Logic_Game;
  const perks = (words: readonly WordRow[]): Offer => ({
    boxtype: boxtype === BoxType.weapon ? BoxType.perk : boxtype,
    words,
    weapons: [],
  });
  if (boxtype === BoxType.good) return perks(Logic_BuffControl.getRandomGoodWords(levelNanDu));
  if (boxtype === BoxType.gift) return perks(Logic_BuffControl.getRandomCommonWords(levelNanDu, 0));
  if (boxtype === BoxType.weapon) {
    script.getBoxType2Count++;
    const weapons = Logic_BuffControl.getWeaponIds();
    // Load the weapons while the player is choosing.
    void prepareWeapons(weapons.map(({ id }) => id));
    return weapons.length > 0
      ? { boxtype, words: [], weapons }
      : perks(Logic_BuffControl.getRandomWords(levelNanDu, 0));
  }
  script.getBoxType1Count++;
  return perks(Logic_BuffControl.getRandomWords(levelNanDu, bonus(again)));
}

/** The extra draw weight of rare perks in the current level. */
function bonus(again: boolean): number {
  const level = Logic_Game.getLevelData(Logic_Game.levelId)!;
  const { levelNanDu } = Logic_Game;
  const first = Logic_Game._levelModel === 0 ? (level.autogiftweight[levelNanDu] ?? 0) : 0;
  return again ? level.giftweight[levelNanDu] || first : first;
}

/** Takes cards of an offer. */
export function take({ words, weapons }: Pick<Offer, 'words' | 'weapons'>): void {
  if (weapons.length > 0) Logic_BuffControl.addSkillIds(weapons);
  if (words.length > 0) Logic_BuffControl.addWords(words);
}
