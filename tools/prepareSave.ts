/* Advances a new player's save to a later point of the game, for tests, screenshots and the bench. */
import { GuideName } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { rankUp } from '@/hall/role/attributeLevels';
import { claimLevelRewards, takeAnnouncements } from '@/hall/role/levelRewards';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

export interface HallSave {
  /** The furthest unlocked chapter. Earlier ones count as won on normal difficulty. */
  chapter?: number;
  /** Item counts by id. They replace what a new player starts with. */
  items?: Readonly<Record<number, number>>;
  /** The levels of the role's three attributes. Their ranks and rewards count as received. */
  levels?: readonly [number, number, number];
  /** Leaves the chapters' unlocks unannounced, so that the hall opens its unlock popup. */
  announce?: boolean;
  /** Further changes to the save, made last. */
  prepare?: () => void;
}

export function prepareSave({
  chapter = 1,
  items = {},
  levels,
  announce = false,
  prepare,
}: HallSave = {}): void {
  HallMgr.CheckNextResetTime();
  for (let id = 1; id < chapter; id++) {
    const chains = Excel.dragonlevel(id)!.dragonId.map((chain) => Excel.dragoninfo(chain)!);
    const segments = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
    HallMgr.updateLevelPro(id, 0, segments);
    HallMgr.SaveLevelNanDuData(id, 0, 1);
    HallMgr.addLevel(id + 1);
  }
  if (levels) {
    levels.forEach((level, index) => PlayerDataMgr.SetPlayerAttributeLevel(index, level));
    receiveLevelRewards();
  }
  Object.assign(PlayerDataMgr.globalData.propMap, items);
  if (!announce) markAnnounced(chapter - 1);
  prepare?.();
}

/** Grants the rewards and ranks of the player's level, so that the role tab has nothing left to announce. */
export function receiveLevelRewards(): void {
  claimLevelRewards();
  takeAnnouncements();
  while (rankUp());
}

function markAnnounced(cleared: number): void {
  for (const { id, unlock } of Excel.module_unlock_all.values()) {
    if (cleared >= unlock) HallMgr.hallData.unlockIds.push(id);
  }
  for (const { id, unlockchatper } of Excel.dragonskill_all.values()) {
    if (unlockchatper > 0 && cleared >= unlockchatper) PlayerDataMgr.AddWeapon(id);
  }
  Object.assign(PlayerDataMgr.globalData.guideMap, { [GuideName.武器升级]: 3, [GuideName.人物升级]: 3 });
}
