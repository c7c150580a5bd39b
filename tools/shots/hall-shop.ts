import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { ShopType } from '@/save/Const_Hall';
import { ModuleIndexs } from '@/hall/Const_Module';
import { goodsOnSale } from '@/shop/goods';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

const SCROLLS = [{ isUp: true }, { isCenter: true }, { isBottom: true }] as const;

/** The shop tab. `--at 1` shows the chests and `--at 2` the gold. A veteran has a store and a sold-out deal. */
export default (async (setting) => {
  await openHallPage(setting, ModuleIndexs.Shop, () => {
    if (setting.player !== 'veteran') return;
    GameStatistics.purchase_Config = 1;
    goodsOnSale(ShopType.特惠)[4].entry.buyCount = 1;
  });
  EventMgr.dispatchEvent(EVENT_TYPE.HallScrollShop, SCROLLS[setting.numbers?.('at')?.[0] ?? 0]);
  await setting.skip(0.5);
}) satisfies Shot;
