import { ArrayUtils } from '@/core/ArrayUtils';
import { ADMgr } from '@/platform/ADMgr';
import type { WeaponRow } from './contracts';
import { CARDS, Logic_BuffControl } from './Logic_BuffControl';
import { Logic_Game } from './Logic_Game';
import { REFRESH, TAKE_ALL } from './PerkChoice';
import { prepareWeapons } from './skills';

/** The number of weapons taken into the coin dungeon. */
const ARMED = 3;

/**
 * Picks the weapons for the coin dungeon: new cards are drawn until the player carries enough. The caller
 * plays any video that an option costs.
 */
export class WeaponChoice {
  /** Empty once the choice is over. */
  weapons = draw();

  /** A refresh that couldn't deal another card isn't offered. */
  get refreshesLeft(): number {
    if (Logic_BuffControl.weaponsLeft().length <= CARDS) return 0;
    return ADMgr.usesLeft(REFRESH, Logic_Game.jinzhuselectcount);
  }

  get takesLeft(): number {
    return ADMgr.usesLeft(TAKE_ALL, Logic_Game.jinzhuallcount);
  }

  takeCard(index: number): void {
    this.take(this.weapons.slice(index, index + 1));
  }

  takeAll(): void {
    Logic_Game.jinzhuallcount--;
    this.take(this.weapons);
  }

  /** Leaves out one of the last cards, so that at least one is new. */
  refresh(): void {
    Logic_Game.jinzhuselectcount--;
    this.weapons = draw(this.weapons[0]);
  }

  private take(weapons: readonly WeaponRow[]): void {
    Logic_BuffControl.addSkillIds(weapons);
    this.weapons = draw();
  }
}

/** Draws evenly among the weapons left, until the player carries enough. */
function draw(without?: WeaponRow): readonly WeaponRow[] {
  if (Logic_Game.gamePlayer!.instanceMap.size >= ARMED) return [];
  const left = Logic_BuffControl.weaponsLeft().filter((weapon) => weapon !== without);
  const weapons = ArrayUtils.shuffle(left).slice(0, CARDS);
  void prepareWeapons(weapons.map(({ id }) => id));
  return weapons;
}
