import { Excel } from '@/excel';
import type { PaidOrder } from '@/save/Const_Player';
import { LocalSave } from '@/save/LocalSave';
import { areDeliveriesSafe, markOrderDelivered, type Owed } from '@/save/paidOrders';
import type { PaidProduct } from './PlayerShopMgr';

/**
 * Runs `deliver` unless the order has been delivered before, and saves its id in the same transaction as its goods.
 * Returns whether the order may be confirmed to whoever sold it.
 */
export function deliverOnce(order: PaidOrder, deliver: (owed: Owed) => void): boolean | Promise<boolean> {
  const owed = markOrderDelivered(order);
  if (owed) deliver(owed);
  // An order without an id can't be recognised. If it stayed open, it would bring everything again and again.
  return order.orderId ? areDeliveriesSafe() : LocalSave.flush();
}

export const isKnownProduct = ({ merchandiseId }: PaidOrder): boolean =>
  [...Excel.ipaShopConfig_all.values()].some((offer) => offer.merchandiseId === merchandiseId);

/** Returns what the player lacks of these orders. Deliver it before the next `await`. Unknown products are left out. */
export function takeOwedProducts(orders: readonly PaidOrder[]): PaidProduct[] {
  return orders.filter(isKnownProduct).flatMap((order) => {
    const { merchandiseId, quantity } = order;
    const owed = markOrderDelivered(order);
    return owed ? Array.from({ length: quantity }, () => ({ merchandiseId, owed })) : [];
  });
}
