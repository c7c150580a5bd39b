import { areDeliveriesSafe, markOrderDelivered, type Owed } from '@/save/paidOrders';

/**
 * Runs `deliver` unless the order has been delivered before, and saves its id in the same transaction as its goods.
 * Returns whether the order may be confirmed to whoever sold it.
 */
export function deliverOnce(orderId: string, deliver: (owed: Owed) => void): boolean {
  const owed = markOrderDelivered(orderId);
  if (owed) deliver(owed);
  return areDeliveriesSafe();
}
