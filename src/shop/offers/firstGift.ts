/* The first-purchase gift, which is sold once. */
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { deliveryOf, type DeliveryList } from '../delivery';

const giftRow = () => Excel.shouchonggift(1);

export const firstGiftGoods = (): DeliveryList => deliveryOf(giftRow()?.rewards ?? [], giftRow()?.weapon);

/**
 * A missing row counts as a limit of 0. With a count of 1, the gift is on sale at 0 purchases and
 * gone at 1.
 */
export const isFirstGiftOnSale = (): boolean => PlayerDataMgr.firstGiftBuyTime < (giftRow()?.count ?? 0);

/**
 * Without the row check, a missing gift would pass as bought.
 */
export const isFirstGiftBought = (): boolean => giftRow() !== null && !isFirstGiftOnSale();
