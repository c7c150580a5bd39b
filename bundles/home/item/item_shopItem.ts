/*
 * Builds a shop card with stacked backgrounds, the goods, a sold-out stamp, the price button, a
 * discount badge and a red point. The goods area holds two alternatives, an empty "itemFather" for
 * an item icon and "packNode" with a large picture and count.
 */
import { has, node, part, prefab } from '@/engine';
import { Item_ShopItem, item_shopItem_UIBindings } from '@/shop/tab/Item_ShopItem';
import { itemIcon } from '../../kit/itemIcon';
import { onBadge, picture, shape, shapePath, text } from '../../kit/ui';
import { popsIn } from '../growthKit';
import { redPoint } from '../hallKit';
import { priceButton } from '../shopKit';

const CARD = { w: 222, h: 258 };

/**
 * The order matters: each path becomes a child of "diNode" with the same name, "background", so
 * only the position tells them apart. All have the card's size and cover one another.
 */
const BACKGROUNDS = [
  'home/res/shop/card_soldOut',
  shapePath('goods'),
  shapePath('goods_ice'),
  'home/res/shop/card_gold',
];

/**
 * The name has room for two lines: 2 x 23 = 46 in a height of 47. The stamp follows the goods, so
 * it is drawn across them.
 */
export default prefab(
  'item_shopItem',
  CARD,
  has(item_shopItem_UIBindings),
  has(Item_ShopItem, { auto_ui: part('', item_shopItem_UIBindings), item: itemIcon }),
  popsIn(),
  node('diNode', {}, ...BACKGROUNDS.map((path) => picture('background', path, CARD))),
  node(
    'goodsNode',
    {},
    node('itemFather', { y: 16 }),
    node(
      'packNode',
      {},
      shape('rays', 'rays', { y: 18, w: 200, h: 200 }),
      picture('packSprite', 'home/res/shop/zuan_0', { y: 26, scale: 0.88 }),
      text('packCountLabel', '', 32, { y: -27, on: 'ice', bold: true }),
    ),
    text('nameLabel', '', 23, { y: 99, w: 192, h: 47, wrap: true, even: false, lineHeight: 23 }),
  ),
  node(
    'yiSouQian',
    { y: 20, angle: 12 },
    text('stamp', '已售罄', 40, { w: 196, h: 56, on: 'coral', shadow: 3 }),
  ),
  priceButton('buyBtn', { size: 's', label: 'moneyLabel', y: -78, w: 184 }),
  shape(
    'discountNode',
    'badge',
    { x: -80, y: 47, w: 78, h: 37, angle: 14 },
    text('discountLabel', '', 22, { y: 2, w: 66, h: 30, ...onBadge }),
  ),
  redPoint('redPoint', { x: 84, y: -50 }),
);
