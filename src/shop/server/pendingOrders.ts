import { storage } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { gameGlobal } from '@/platform/server/gameGlobal';

export interface PaidOrder {
  readonly orderId: string;
  readonly merchandiseId: string;
  readonly quantity: number;
}

const storageKey = () => `server-orders-${gameGlobal.client.roleUid}`;

/**
 * The role's paid orders from just before they are consumed until their goods are saved. The server forgets a
 * consumed order, so without this list a lost response or a closed game would lose the goods.
 */
export const pendingOrders = {
  all(): PaidOrder[] {
    try {
      return [...(JSON.parse(storage.get(storageKey()) ?? '[]') as PaidOrder[])];
    } catch (error) {
      LogMgr.error('The list of pending orders is unreadable:', error);
      return [];
    }
  },

  /** Returns whether the orders are on disk. An order that is already listed keeps its entry. */
  add(orders: readonly PaidOrder[]): boolean {
    const listed = pendingOrders.all();
    const added = orders.filter((order) => !includesOrder(listed, order));
    return orders.length === 0 || storage.set(storageKey(), JSON.stringify([...listed, ...added]));
  },

  remove(orders: readonly PaidOrder[]): void {
    const rest = pendingOrders.all().filter((order) => !includesOrder(orders, order));
    if (rest.length > 0) storage.set(storageKey(), JSON.stringify(rest));
    else storage.remove(storageKey());
  },
};

const includesOrder = (orders: readonly PaidOrder[], { orderId }: PaidOrder) =>
  orders.some((order) => order.orderId === orderId);
