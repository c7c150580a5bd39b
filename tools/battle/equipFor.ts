import { PlayerMode } from '@/battle/Const_Game';
import type { LevelRow } from '@/battle/contracts';
import { SkillId } from '@/core/Const_Common';
import { swapIn } from '@/hall/weapons/loadout';
import { isOwned } from '@/hall/weapons/weaponLevels';
import { listedWeapons } from '@/hall/weapons/weaponLists';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** The scalpel and the daggers are melee weapons, left out on levels where the player stands at the bottom. */
const MELEE = [5, 23];

export const isUsefulIn = (level: LevelRow, weaponId: number): boolean =>
  level.dragonmode !== PlayerMode.moves || !MELEE.includes(weaponId);

/** Fills the slots beside the starter weapon with the owned weapons of the highest quality that suit the level. */
export function equipFor(level: LevelRow): void {
  const slots = PlayerDataMgr.dressUpArray;
  const wanted = listedWeapons()
    .map(({ id }) => id)
    .filter((id) => id !== SkillId.小爱心 && isOwned(id) && isUsefulIn(level, id))
    .slice(0, slots.length - 1);
  for (const id of wanted.filter((one) => !slots.includes(one)))
    swapIn(
      id,
      slots.findIndex((held) => held !== SkillId.小爱心 && !wanted.includes(held)),
    );
}
