/*
 * Passes the last of the 特惠 goods; that list must not be empty.
 */
import { ShopType } from '@/save/Const_Hall';
import { goodsOnSale } from '@/shop/goods';
import type { Sample } from '../../shot/screens';

export default (() => [{ goods: goodsOnSale(ShopType.特惠).at(-1)! }]) satisfies Sample<'UI_ShopInfo'>;
