/*
 * Builds the daily offer popup: the item on turning rays, its name, its description and a buy
 * button. The rays come before the item's container, so they stay behind the icon, which is
 * enlarged 1.5 times.
 */
import { node } from '@/engine';
import { UI_ShopInfo, UI_ShopInfo_UIBindings } from '@/shop/tab/UI_ShopInfo';
import { itemIcon } from '../../kit/itemIcon';
import { popup, text } from '../../kit/ui';
import { turningRays } from '../hallKit';
import { priceButton } from '../shopKit';

export default popup(
  'UI_ShopInfo',
  {
    view: UI_ShopInfo,
    ui: UI_ShopInfo_UIBindings,
    prefabs: { item: itemIcon },
    title: '每日特惠',
    tone: 'pink',
    w: 600,
    gap: 18,
    close: 'closeBtn',
  },
  node('goods', { w: 500, h: 200 }, turningRays('guang', 280), node('itemFather', { scale: 1.5 })),
  text('nameLabel', '', 36, { w: 500, h: 50 }),
  text('decLabel', '', 25, { w: 480, on: 'soft' }),
  priceButton('buyBtn', { label: 'richLabel', w: 320 }),
);
