import { storage } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { gameGlobal } from '@/platform/server/gameGlobal';
import type { PaidOrder } from '@/save/Const_Player';

interface Entry extends PaidOrder {
  /** The server has reported the order as paid. Nothing else proves a payment. */
  readonly isConfirmed: boolean;
}

const storageKey = () => `server-orders-${gameGlobal.client.roleUid}`;

/** By order id. */
function read(): Map<string, Entry> {
  try {
    const entries = JSON.parse(storage.get(storageKey()) ?? '[]') as Entry[];
    return new Map(entries.map((entry) => [entry.orderId, entry]));
  } catch (error) {
    LogMgr.error('The list of pending orders is unreadable:', error);
    return new Map();
  }
}

/** Returns whether the changed list is on disk. */
function update(change: (entries: Map<string, Entry>) => void): boolean {
  const entries = read();
  change(entries);
  if (entries.size === 0) return storage.remove(storageKey());
  return storage.set(storageKey(), JSON.stringify([...entries.values()]));
}

/**
 * The role's orders until their goods are saved. The server forgets a consumed order, so without this list a lost
 * response or a closed game would lose the goods.
 */
export const pendingOrders = {
  /** Call it before paying. The server's records have no quantity, so any other order counts as one unit. */
  rememberQuantity(order: PaidOrder): void {
    if (order.quantity > 1) update((entries) => entries.set(order.orderId, { ...order, isConfirmed: false }));
  },

  /** Stores orders that the server has reported as paid. Returns whether they are on disk. */
  confirm(records: readonly Omit<PaidOrder, 'quantity'>[]): boolean {
    return update((entries) => {
      for (const { orderId, merchandiseId } of records) {
        const quantity = entries.get(orderId)?.quantity ?? 1;
        entries.set(orderId, { orderId, merchandiseId, quantity, isConfirmed: true });
      }
    });
  },

  confirmed: (): PaidOrder[] => [...read().values()].filter(({ isConfirmed }) => isConfirmed),

  remove(orders: readonly PaidOrder[]): void {
    update((entries) => orders.forEach(({ orderId }) => entries.delete(orderId)));
  },
};
