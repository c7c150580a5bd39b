import { ArrayUtils } from '@/core/ArrayUtils';
import { PropId, PropType } from '@/core/Const_Common';
import { Excel, type Row } from '@/excel';
import { ShopItemSaveData, ShopType } from './Const_Hall';
import { PlayerDataMgr } from './PlayerDataMgr';

type Goods = Row<'todayShop'>;

/** The number of deals drawn each day. */
const DEALS_PER_DAY = 8;

/** Creates a slot that sells a row at a random one of its discounts. */
function getShopItem({ id, discount }: Goods): ShopItemSaveData {
  const price = ArrayUtils.randomArrayOne(discount) ?? 1;
  return Object.assign(new ShopItemSaveData(), { shopId: id, discount: price });
}

export const goodsOfType = (type: ShopType): ShopItemSaveData[] =>
  [...Excel.todayShop_all.values()].filter((row) => row.type === type).map(getShopItem);

/** Shards are sold only for weapons that the player owns. */
function isForSale({ propId, type }: Goods): boolean {
  const item = Excel.gameProp(propId);
  if (!item || (type !== ShopType.特惠 && propId !== PropId.钻石礼包)) return false;
  return item.type !== PropType.武器碎片 || PlayerDataMgr.GetEquipDataById(propId).isUnLock;
}

/** Lists the fixed deals, then fills up with weighted random ones. A row can be drawn more than once. */
export function drawDeals(): ShopItemSaveData[] {
  const rows = [...Excel.todayShop_all.values()].filter(isForSale);
  const fixed = rows.filter((row) => row.fixed);
  const pool = rows.filter((row) => !row.fixed);
  const weights = pool.map((row) => row.weight);
  const draws = pool.length > 0 ? Math.max(0, DEALS_PER_DAY - fixed.length) : 0;
  const drawn = Array.from({ length: draws }, () => pool[ArrayUtils.getWeightRandom(weights)]);
  return [...fixed, ...drawn].map(getShopItem);
}
