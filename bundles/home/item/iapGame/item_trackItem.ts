/*
 * Builds one 750-wide row of a reward track: a free cell on the left, a paid cell on the right and
 * the level marker on a vertical line between them. Both cells come from `cell`, which differs
 * only in column, width, node names and extra nodes. The view Item_TrackItem receives the bindings
 * of the same root, plus the item icon and the status mark as prefabs to fill the rows with.
 */
import { has, Layout, node, part, prefab, Sprite, type NodeSpec } from '@/engine';
import { Item_TrackItem, item_trackItem_UIBindings } from '@/shop/offers/Item_TrackItem';
import { itemIcon } from '../../../kit/itemIcon';
import { badge, button, ITEM_SIZE, picture, shape, text } from '../../../kit/ui';
import { DEEP, popsIn } from '../../growthKit';
import { priceButton } from '../../shopKit';

const HEIGHT = 135;
/** The centres of the row's three columns. */
export const COLUMN_X = { free: -223, level: -40, paid: 183 };

/**
 * Has the full ITEM_SIZE although its marks are smaller, so that the status row spaces its
 * children like a row of icons that size.
 */
const statusNode = prefab(
  'statusNode',
  { w: ITEM_SIZE, h: ITEM_SIZE },
  picture('lock', 'common/res/icon/lock', { x: -42, y: 42, scale: 0.8 }),
  shape('tick', 'check', { scale: 1.5 }),
);

/** The icons and their marks use the same layout, so each mark lies on its icon. */
const iconRow = (name: string): NodeSpec =>
  node(name, { y: 6, w: 0, h: ITEM_SIZE, scale: 0.75 }, has(Layout, { grow: true, spacingX: 12 }));

/**
 * The claim button keeps 16 from the cell's right edge at either width. For w = 272 its centre is
 * 272 / 2 - 80 = 56, so with a width of 128 it ends at 120 and the cell at 136.
 */
function cell(
  column: 'free' | 'paid',
  w: number,
  prefix: string,
  claim: string,
  ...more: NodeSpec[]
): NodeSpec {
  return picture(
    column,
    `home/res/iapGame/track/${column}`,
    { x: COLUMN_X[column], y: -2, w, h: 127 },
    iconRow(`${prefix}Reward`),
    iconRow(`${prefix}Status`),
    button(claim, 'leaf', '领取', {
      size: 's',
      x: w / 2 - 80,
      y: 4,
      w: 128,
      inside: [badge('redPoint', { x: 54, y: 26, scale: 0.8 })],
    }),
    ...more,
  );
}

/**
 * Passed to the free cell only. Its buy button spans -14 to 122 there and the claim button -8 to
 * 120, so the two cannot be shown together.
 */
const levelOffer = node(
  'jieSuoNode',
  { x: 54 },
  text('caption', '立即解锁', 21, { y: 37, w: 140, h: 28, color: '#0D3B86' }),
  priceButton('buyBtn', { size: 's', label: 'priceLabel', y: -9, w: 136 }),
);

export default prefab(
  'item_trackItem',
  { w: 750, h: HEIGHT },
  has(item_trackItem_UIBindings),
  has(Item_TrackItem, { auto_ui: part('', item_trackItem_UIBindings), item: itemIcon, statusNode }),
  popsIn(),
  node(
    'level',
    { x: COLUMN_X.level },
    node('line', { w: 22, h: HEIGHT }, has(Sprite, { color: DEEP })),
    node('jinDuTIaoNode', { w: 14, h: HEIGHT }, has(Sprite, { color: '#FFC31F', fillFrom: 'top' })),
    picture('reached', 'home/res/iapGame/track/reached', { y: -2, scale: 0.92 }),
    picture('lockNode', 'home/res/iapGame/track/unreached', { y: -2, scale: 0.92 }),
    text('levelLabel', '', 31, { y: 4, w: 62, h: 44, bold: true }),
  ),
  cell('free', 272, 'normal', 'leftGetBtn', levelOffer),
  cell('paid', 352, 'vip', 'rightGetBtn'),
);
