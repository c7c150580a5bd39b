import { ArrayUtils } from '@/core/ArrayUtils';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { WeaponRow } from './contracts';
import { Logic_BuffControl } from './Logic_BuffControl';
import { Logic_Game } from './Logic_Game';
import { prepareWeapons } from './skills';

/** So many weapons go into the coin dungeon, and so many cards are shown at a time. */
const ARMED = 3;
const CARDS = 3;

/**
 * Arms the player for the coin dungeon: new cards come until he carries enough. Whoever asks for something that costs
 * a video has seen to the video.
 */
export class WeaponChoice {
  /** None once the choice is over. */
  weapons = draw();

  takeCard(index: number): void {
    this.take(this.weapons.slice(index, index + 1));
  }

  takeAll(): void {
    Logic_Game.jinzhuallcount--;
    this.take(this.weapons);
  }

  refresh(): void {
    Logic_Game.jinzhuselectcount--;
    this.weapons = draw();
  }

  private take(weapons: readonly WeaponRow[]): void {
    Logic_BuffControl.addSkillIds(weapons);
    this.weapons = draw();
  }
}

/** Every weapon that is equipped and not carried has the same chance. One without a class can't be carried. */
function draw(): readonly WeaponRow[] {
  const carried = Logic_Game.gamePlayer!.instanceMap;
  if (carried.size >= ARMED) return [];
  const equipped = PlayerDataMgr.dressUpArray.flatMap((id) => Excel.dragonskill(id) ?? []);
  const left = equipped.filter(({ skilllogic }) => skilllogic && !carried.has(skilllogic));
  const weapons = ArrayUtils.shuffle(left).slice(0, CARDS);
  void prepareWeapons(weapons.map(({ id }) => id));
  return weapons;
}
