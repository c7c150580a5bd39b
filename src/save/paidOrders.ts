import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

/**
 * A paid order brings a purchase, such as thirty days of a card, and items, such as diamonds. They are saved in two
 * records, and the cloud archive may replace one of them without the other. So each remembers the orders that it
 * holds, and an order that is reported again brings only what is missing.
 */
export interface Owed {
  readonly purchase: boolean;
  readonly items: boolean;
}

/** A store repeats only orders that it still holds as unfinished, and those are among the latest. */
const REMEMBERED_ORDERS = 200;

function remember(record: { deliveredOrders: string[] }, orderId: string): boolean {
  if (record.deliveredOrders.includes(orderId)) return false;
  if (orderId) record.deliveredOrders = [...record.deliveredOrders, orderId].slice(-REMEMBERED_ORDERS);
  return true;
}

/**
 * Returns what the caller must deliver before the next `await`, or null if the player has it all. An order without an
 * id can't be recognised and always brings everything.
 */
export function markOrderDelivered(orderId: string): Owed | null {
  const { iapGlobalData, globalData } = PlayerDataMgr;
  const owed = { purchase: remember(iapGlobalData, orderId), items: remember(globalData, orderId) };
  if (!owed.purchase && !owed.items) return null;
  PlayerDataMgr.SaveGlobalData();
  PlayerDataMgr.GMSaveIapGlobalData();
  return owed;
}

/**
 * Whether everything delivered so far can no longer be lost. Until then a paid order must not be confirmed to whoever
 * sold it: an archive that could not be read replaces the device's records at the next start, and the order must still
 * be there to be delivered again.
 */
export const areDeliveriesSafe = (): boolean => LocalSave.flush() && !NewNetstorageMgr.isUnread;
