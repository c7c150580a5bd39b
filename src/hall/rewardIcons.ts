import type { Node, Prefab } from '@/engine';
import type { Reward } from '@/save/rewards';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { fillRows } from './rows';

/** Shows a reward as item icons under `holder`. A tap on an icon opens the item's details. */
export function showRewardIcons(holder: Node, icon: Prefab, reward: Reward): void {
  fillRows(holder, icon, reward, (node, { id, count }) => node.getComponent(Item_IconItem)!.init(id, count));
}
