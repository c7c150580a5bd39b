import type { Row } from '@/excel';
import type { WeaponRow } from './contracts';
import { CARDS, Logic_BuffControl } from './Logic_BuffControl';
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
 * Draws a chest's offer. A weapon chest holds perks if no weapon is left. A refresh, which passes the `last` offer,
 * favours rare perks and always deals a new card if there is one.
 */
export function drawOffer(boxtype: BoxType, last?: Offer): Offer {
  const { gameWordActionData: script } = Logic_Game;
  if (boxtype === BoxType.perk) script.getBoxType1Count++;
  if (boxtype === BoxType.weapon) script.getBoxType2Count++;
  const offer = deal(boxtype, last !== undefined);
  return last && isSame(offer, last) && canVary(last) ? deal(boxtype, true, idsOf(last).at(-1)) : offer;
}

/** `without` is a perk or weapon that is left out. */
function deal(boxtype: BoxType, again: boolean, without?: number): Offer {
  const { levelNanDu } = Logic_Game;
  const perks = (words: readonly WordRow[]): Offer => ({
    boxtype: boxtype === BoxType.weapon ? BoxType.perk : boxtype,
    words,
    weapons: [],
  });
  if (boxtype === BoxType.good) return perks(Logic_BuffControl.getRandomGoodWords(levelNanDu, without));
  if (boxtype === BoxType.gift) return perks(Logic_BuffControl.getRandomCommonWords(levelNanDu, 0, without));
  if (boxtype === BoxType.perk)
    return perks(Logic_BuffControl.getRandomWords(levelNanDu, bonus(again), without));
  const weapons = Logic_BuffControl.getWeaponIds(without);
  // Load the weapons while the player is choosing.
  void prepareWeapons(weapons.map(({ id }) => id));
  return weapons.length > 0
    ? { boxtype, words: [], weapons }
    : perks(Logic_BuffControl.getRandomWords(levelNanDu, 0));
}

const idsOf = ({ words, weapons }: Offer): number[] => [...words, ...weapons].map(({ id }) => id);

function isSame(offer: Offer, last: Offer): boolean {
  const before = idsOf(last);
  return idsOf(offer).every((id) => before.includes(id));
}

/** Whether a refresh can deal other cards than the offer's. */
export function canVary({ boxtype }: Offer): boolean {
  const candidates = {
    [BoxType.perk]: () => Logic_BuffControl.weaponWords(),
    [BoxType.weapon]: () => Logic_BuffControl.weaponsLeft(),
    [BoxType.good]: () => Logic_BuffControl.goodWords(Logic_Game.levelNanDu),
    [BoxType.gift]: () => Logic_BuffControl.commonWords(),
  }[boxtype]();
  return candidates.length > CARDS;
}

/** Whether rare perks are likelier after a refresh than in a chest's first draw. */
export function refreshFavoursRare({ boxtype }: Offer): boolean {
  const { gameWordActionData: script, levelNanDu } = Logic_Game;
  if (boxtype !== BoxType.perk || script.boxType1Ids.has(script.getBoxType1Count + 1)) return false;
  const share = (again: boolean) => Logic_BuffControl.rareShare(levelNanDu, bonus(again));
  return share(true) > share(false);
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
