/* What the bot takes and buys in the shop tab. It never pays money. */
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { STAMINA_OFFERS } from '@/hall/fighting/staminaOffers';
import { isDungeonUnlocked } from '@/hall/sidemode/dungeons';
import { ShopType } from '@/save/Const_Hall';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { BoxType, hasVideoBox, openBoxes, raiseBoxLevel } from '@/shop/boxes';
import { buyGoods, goodsOnSale, priceOf, type Goods } from '@/shop/goods';
import { coinDungeon } from './CoinDungeon';
import type { FreeOffers } from './FreeOffers';

const allGoods = (): Goods[] => [ShopType.特惠, ShopType.金币].flatMap(goodsOnSale);

export function takeFreeGoods(): void {
  for (const goods of allGoods()) while (priceOf(goods).kind === 'free') buyGoods(goods);
}

export function takeVideoGoods(offers: FreeOffers): void {
  if (hasVideoBox(BoxType.Fine) && offers.take('商城视频购买精致宝箱')) openBoxes(BoxType.Fine, 'video');
  if (hasVideoBox(BoxType.Normal) && offers.take('商城视频购买普通宝箱')) openBoxes(BoxType.Normal, 'video');
  for (const goods of allGoods())
    while (priceOf(goods).kind === 'video' && offers.take('商店视频购买')) buyGoods(goods);
}

/** Buys the shards of equipped weapons, and chests. */
export function buyDeals(): void {
  for (const goods of goodsOnSale(ShopType.特惠)) {
    const { propId } = goods.row;
    const isWanted = propId >= PropId.绿色宝箱 || PlayerDataMgr.dressUpArray.includes(propId);
    if (isWanted && priceOf(goods).kind === 'currency') buyGoods(goods);
  }
}

/** The price of a day's stamina purchases. In the coin dungeon they yield far more than a chest does. */
function diamondReserve(): number {
  const { price, perDay } = STAMINA_OFFERS.diamonds;
  return isDungeonUnlocked(coinDungeon()) ? price * perDay : 0;
}

/** Spends the spare diamonds on fine chests, which alone hold purple shards. */
export function buyBoxes(): void {
  raiseBoxLevel();
  const spare = () => PlayerDataMgr.GetPropById(PropId.钻石) - diamondReserve();
  while (spare() >= GameGlobalVariable.config.gjBoxPrice && openBoxes(BoxType.Fine, 1));
}
