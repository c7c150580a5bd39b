import { ArrayUtils } from '@/core/ArrayUtils';
import { PropId } from '@/core/Const_Common';
import type { ItemReason } from '@/core/GameStatistics';
import { Excel, type Row } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { PlayerDataMgr } from './PlayerDataMgr';

export interface RewardItem {
  /** A row of the table "gameProp". */
  readonly id: number;
  readonly count: number;
}

/** The one form in which rules, screens and bots pass rewards around. */
export type Reward = readonly RewardItem[];

/** Converts a table cell, whether it holds [id, count] pairs or key-value items. */
export const rewardOf = (cell: readonly (itemData | readonly number[])[]): Reward =>
  cell.map((item) => ('key' in item ? { id: item.key, count: item.value } : { id: item[0], count: item[1] }));

/** Items that stand for shards of a random weapon, by quality from 1 upwards. */
export const RANDOM_SHARDS = [
  PropId.绿色武器碎片,
  PropId.蓝色武器碎片,
  PropId.紫色武器碎片,
  PropId.橙色武器碎片,
  PropId.红色武器碎片,
];

/** Each pack turns into one of the item that it contains. */
const PACK_CONTENTS: Readonly<Record<number, PropId>> = {
  [PropId.免广卡礼包]: PropId.免广卡,
  [PropId.钻石礼包]: PropId.钻石,
  [PropId.充值钻石礼包]: PropId.钻石,
};

const add = (totals: Map<number, number>, id: number, count: number) =>
  totals.set(id, (totals.get(id) ?? 0) + count);

/**
 * Grants a reward and returns what the player got: packs opened, random shards drawn, equal items summed, sorted
 * by id. With `grant` false it only converts. Converting a result again leaves it unchanged.
 */
export function GetPropRewardByID(
  reward: Reward,
  { grant = true, reason = '' }: { readonly grant?: boolean; readonly reason?: ItemReason } = {},
): Reward {
  const shards = RANDOM_SHARDS.map(() => 0);
  const totals = new Map<number, number>();
  for (const { id, count } of reward) {
    if (RANDOM_SHARDS.includes(id)) shards[RANDOM_SHARDS.indexOf(id)] += count;
    else add(totals, PACK_CONTENTS[id] ?? id, count);
  }
  for (const [weapon, count] of GetSuiPian(shards)) add(totals, weapon, count);
  const items = Array.from(totals, ([id, count]) => ({ id, count })).sort((a, b) => a.id - b.id);
  if (grant) for (const { id, count } of items) PlayerDataMgr.AddPropById(id, count, reason);
  return items;
}

const weaponsOf = (quality: number): Row<'dragonskill'>[] =>
  [...Excel.dragonskill_all.values()].filter((one) => one.quality === quality && one.isshow !== -1);

const isOwned = ({ id }: Row<'dragonskill'>): boolean => PlayerDataMgr.GetEquipDataById(id).isUnLock;

/**
 * Use it for everything that was paid for or can be claimed only once: random shards of a quality in which the player
 * owns no weapon would bring nothing. They become shards of the weapon that the player has collected most shards of,
 * which can unlock it.
 */
export const withUsableShards = (reward: Reward): Reward =>
  reward.map((item) => {
    const quality = RANDOM_SHARDS.indexOf(item.id) + 1;
    const weapons = quality > 0 ? weaponsOf(quality) : [];
    if (weapons.some(isOwned)) return item;
    const [target] = weapons.toSorted(
      (a, b) => PlayerDataMgr.GetPropById(b.id) - PlayerDataMgr.GetPropById(a.id),
    );
    return target ? { id: target.id, count: item.count } : item;
  });

/** Draws shards among the player's weapons, by weapon id. A quality in which they own no weapon gives nothing. */
export function GetSuiPian(countsByQuality: readonly number[]): Map<number, number> {
  const drawn = new Map<number, number>();
  countsByQuality.forEach((count, i) => {
    if (count <= 0) return;
    const pool = weaponsOf(i + 1).filter(isOwned);
    if (pool.length === 0) return;
    for (let n = 0; n < count; n++) add(drawn, ArrayUtils.randomArrayOne(pool)!.id, 1);
  });
  return drawn;
}
