/*
 * Lays out a pink gift popup that a tap outside its panel can close. The rewards go into a row
 * that starts empty, and the price button and the bought mark share the space near the bottom
 * edge.
 */
import { BlockInput, has, Layout, node } from '@/engine';
import { UI_ShouChongGift, UI_ShouChongGift_UIBindings } from '@/shop/offers/UI_ShouChongGift';
import { itemIcon } from '../../../kit/itemIcon';
import { ITEM_SIZE, onBadge, picture, popup, shape, text } from '../../../kit/ui';
import { tapAnywhere, turningRays } from '../../hallKit';
import { boughtMark } from '../../offerKit';
import { priceButton } from '../../shopKit';

/**
 * `rewardFather` starts with no width because its Layout grows with the items, so any number of
 * rewards stays in one row. The `item` prefab is handed to the view along with the bindings.
 */
export default popup(
  'UI_ShouChongGift',
  {
    view: UI_ShouChongGift,
    ui: UI_ShouChongGift_UIBindings,
    prefabs: { item: itemIcon },
    title: '超级大礼包',
    tone: 'pink',
    h: 850,
    behind: [tapAnywhere('closeBtn')],
    around: [text('hint', '点 击 任 意 位 置 退 出', 27, { y: -480, w: 600, h: 40, on: 'dim' })],
  },
  // A tap that just misses a reward or the buy button must not close the offer.
  has(BlockInput),
  turningRays('rays', 520, { y: 170 }),
  picture('emblem', 'home/res/iapGame/gift/emblem', { y: 190 }),
  shape(
    'tag',
    'badge',
    { x: -232, y: 308, w: 120, h: 37, angle: 14, scale: 1.4 },
    text('label', '回馈', 21, { y: 2, w: 100, h: 30, ...onBadge }),
  ),
  text('slogan', '购买马上起飞', 44, { y: 0, w: 580, h: 62, on: 'pink' }),
  node(
    'rewardFather',
    { y: -136, w: 0, h: ITEM_SIZE, scale: 1.25 },
    has(Layout, { grow: true, spacingX: 26 }),
  ),
  priceButton('buyBtn', { label: 'priceLabel', y: -312, w: 340 }),
  boughtMark('已购买', { y: -306 }),
);
