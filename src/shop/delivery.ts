import type { ItemReason } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import type { itemData } from '@/excel/itemData';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, withUsableShards, type Reward } from '@/save/rewards';

/** The goods of a product or of a claim. */
export interface DeliveryList {
  readonly reward: Reward;
  readonly weaponIds: readonly number[];
}

/** Converts a table's item and weapon cells. Unknown weapons are dropped. */
export const deliveryOf = (items: readonly itemData[], weapons: readonly number[] = []): DeliveryList => ({
  reward: rewardOf(items),
  weaponIds: weapons.filter((id) => Excel.dragonskill(id)),
});

/** Unlocks the weapons and credits the items. Returns what the player got. */
export function grantDelivery({ reward, weaponIds }: DeliveryList, reason?: ItemReason): DeliveryList {
  for (const id of weaponIds) PlayerDataMgr.AddWeapon(id);
  return { reward: GetPropRewardByID(withUsableShards(reward), { reason }), weaponIds };
}
