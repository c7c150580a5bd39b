import { GameStatistics } from '@/core/GameStatistics';
import type { PaidOrder } from './Const_Player';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

/**
 * A paid order brings a purchase, such as thirty days of a card, and items, such as diamonds. They are saved in two
 * records, and another device's copy may replace one of them without the other. So each remembers the orders that it
 * holds, and an order that is reported again brings only what is missing.
 */
export interface Owed {
  readonly purchase: boolean;
  readonly items: boolean;
}

function remember(record: { deliveredOrders: string[] }, orderId: string): boolean {
  if (record.deliveredOrders.includes(orderId)) return false;
  record.deliveredOrders = [...record.deliveredOrders, orderId];
  return true;
}

/**
 * Returns what the caller must deliver before the next `await`, or null if the player has it all. An order without an
 * id can't be recognised when it is reported again, and always brings everything.
 */
export function markOrderDelivered(order: PaidOrder): Owed | null {
  const { iapGlobalData, globalData } = PlayerDataMgr;
  const orderId = order.orderId || `unnamed-${crypto.getRandomValues(new Uint32Array(2)).join('')}`;
  const owed = { purchase: remember(iapGlobalData, orderId), items: remember(globalData, orderId) };
  if (!owed.purchase && !owed.items) return null;
  PlayerDataMgr.rememberOrder({ ...order, orderId });
  PlayerDataMgr.SaveGlobalData();
  PlayerDataMgr.GMSaveIapGlobalData();
  return owed;
}

/**
 * Whether everything delivered so far can no longer be lost: it is on this device, and in the account's archive if there is
 * one. Until then a paid order must not be confirmed to whoever sold it, so that it can be delivered again.
 */
export function areDeliveriesSafe(): boolean | Promise<boolean> {
  if (!LocalSave.flush()) return false;
  return NewNetstorageMgr.host ? isArchived() : true;
}

async function isArchived(): Promise<boolean> {
  if (await NewNetstorageMgr.hasDeliveries()) return true;
  // The store then reports the order again.
  NewNetstorageMgr.onUploaded = () => GameStatistics.checkFailOrders();
  return false;
}
