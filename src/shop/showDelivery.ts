import { showUnlocks, weaponEntry } from '@/hall/UI_UnLockView';
import { showReward } from '@/ui/showReward';
import type { DeliveryList } from './delivery';

/** Shows goods that have been granted: the items, then the weapons. `onEnd` runs when the last popup closes. */
export function showDelivery({ reward, weaponIds }: DeliveryList, onEnd?: () => void): void {
  showReward(reward, () => showUnlocks(weaponIds.map(weaponEntry), onEnd));
}
