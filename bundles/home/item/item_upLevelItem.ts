/*
 * Builds an upgrade card whose whole surface is one button: name, icon, gain, level and price all
 * lie inside "clickBtn" and scale with it. It starts in its normal state, with the full background
 * and the tick hidden. The tick takes the place of the price, so the two belong to different
 * states.
 */
import { Button, has, Layout, Mask, node, part, prefab, Sprite } from '@/engine';
import { Item_UpLevelItem, item_upLevelItem_UIBindings } from '@/hall/role/Item_UpLevelItem';
import { FitWidth } from '@/ui/FitWidth';
import { capsule, picture, shape, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { effect, FIELD, popsIn } from '../growthKit';
import { redPoint } from '../hallKit';

const SIZE = { w: 226, h: 332 };

/**
 * Looks like a button but has no Button component; the card around it takes the tap. Icon and
 * amount shrink together beyond 160, and the mask cuts the moving shine to 150 by 70, inside the
 * button's face.
 */
const price = shape(
  'priceNode',
  'button_m_leaf',
  { y: -106, w: 194, h: 85 },
  node(
    'content',
    { y: 5, w: 0, h: 60 },
    has(Layout, { grow: true, spacingX: 4 }),
    has(FitWidth, { width: 160 }),
    picture('iconTypeSprite', 'common/res/prop/prop_1001', { w: 46, h: 46 }),
    text('moneyLabel', '', 33, { on: 'leaf' }),
  ),
  node('shine', { y: 3, w: 150, h: 70 }, has(Mask), effect('spine_saoguang', figures.saoguang)),
);

/**
 * The dark field behind the level belongs to "normalBg" and disappears with it, while the level
 * label is a sibling and stays.
 */
export default prefab(
  'item_upLevelItem',
  SIZE,
  popsIn(),
  has(item_upLevelItem_UIBindings),
  has(Item_UpLevelItem, { auto_ui: part('', item_upLevelItem_UIBindings) }),
  node(
    'clickBtn',
    SIZE,
    has(Button, { transition: 'scale' }),
    shape('normalBg', 'goods', SIZE, capsule('field', FIELD, { y: -38, w: 150, h: 36 })),
    picture('fullBg', 'home/res/upLevel/card_full', { ...SIZE, active: false }),
    text('nameLabel', '', 28, { y: 128, w: 206, h: 40, bold: true }),
    node('iconSprite', { y: 54, w: 108, h: 108 }, has(Sprite)),
    text('addLabel', '', 32, {
      x: 36,
      y: 8,
      color: '#75FB4D',
      outline: '#0E5730',
      outlineWidth: 5,
      angle: 6,
    }),
    text('levelLabel', '', 23, { y: -38, w: 136, h: 32, on: 'soft' }),
    price,
    shape('gou', 'check', { y: -100, scale: 1.2, active: false }),
    redPoint('redPoint', { x: 98, y: 156 }),
  ),
);
