import { LocalSave } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/**
 * Runs `deliver` unless the order has been delivered before, and saves its id in the same transaction as its goods.
 * Returns whether both are on disk; only then may the order be confirmed to whoever sold it.
 */
export function deliverOnce(orderId: string, deliver: () => void): boolean {
  if (PlayerDataMgr.markOrderDelivered(orderId)) deliver();
  return LocalSave.flush();
}
