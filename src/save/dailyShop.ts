import { ArrayUtils } from '@/core/ArrayUtils';
import { PropId, PropType } from '@/core/Const_Common';
import { Excel, type Row } from '@/excel';
import { ShopItemSaveData, ShopType } from './Const_Hall';
import { PlayerDataMgr } from './PlayerDataMgr';

type Goods = Row<'todayShop'>;

/** Daily deals of one day. */
const DEALS = 8;

/** A slot that sells a row at one of its discounts. */
export function getShopItem({ id, discount }: Goods): ShopItemSaveData {
  const price = ArrayUtils.randomArrayOne(discount) ?? 1;
  return Object.assign(new ShopItemSaveData(), { shopId: id, discount: price });
}

export const goodsOfType = (type: ShopType): ShopItemSaveData[] =>
  [...Excel.todayShop_all.values()].filter((row) => row.type === type).map(getShopItem);

/** Shards are sold only of weapons that the player has. */
function isForSale({ propId, type }: Goods): boolean {
  const item = Excel.gameProp(propId);
  if (!item || (type !== ShopType.特惠 && propId !== PropId.钻石礼包)) return false;
  return item.type !== PropType.武器碎片 || PlayerDataMgr.GetEquipDataById(propId).isUnLock;
}

/** The fixed deals first, then as many by chance as there is room for; one row may come twice. */
export function drawDeals(): ShopItemSaveData[] {
  const rows = [...Excel.todayShop_all.values()].filter(isForSale);
  const fixed = rows.filter((row) => row.fixed);
  const pool = rows.filter((row) => !row.fixed);
  const weights = pool.map((row) => row.weight);
  const draws = pool.length > 0 ? Math.max(0, DEALS - fixed.length) : 0;
  const drawn = Array.from({ length: draws }, () => pool[ArrayUtils.getWeightRandom(weights)]);
  return [...fixed, ...drawn].map(getShopItem);
}
