/* The store, which covers the bottom of the screen in the build phase. */
import { handler, has, Layout, node, Widget, type NodeSpec } from '@/engine';
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import { ICON_HOME, MiNIGame45StoreItem } from '@/side/MiNiGame45/MiNIGame45StoreItem';
import { numberLabel } from '../kit/side';
import { button, capsule, picture, shape, text } from '../kit/ui';

/**
 * Used for both the store's node and its panel, which keeps their top edges level.
 */
const HEIGHT = 436;
/** The panel continues below the screen's edge, and under a home bar. */
const OVERHANG = 160;

/**
 * The icon's resting place comes from `MiNIGame45StoreItem`, so the layout and the code that
 * handles the icon agree on it. The name tag's layout grows with its text and adds 16 on either
 * side, so the width of 100 is only a start.
 */
const slot = (name: string, x: number): NodeSpec =>
  picture(
    name,
    'MiNiGame45/res/icon/store_1',
    { x, w: 204, h: 229 },
    has(MiNIGame45StoreItem),
    picture(
      'price',
      'MiNiGame45/res/pricePlate',
      { y: -72 },
      picture('coin', 'MiNiGame45/res/coin', { x: -43, y: 3, w: 42, h: 42 }),
      numberLabel('priceLab', 30, 80, { x: 18, y: 2 }, { outline: '#0B4C60' }),
    ),
    picture('icon', 'MiNiGame45/res/icon/daoju_1', ICON_HOME),
    picture(
      'tipNode',
      'MiNiGame45/res/icon/tip_1',
      { x: 50, y: 106 },
      text('tip', '', 20, { y: 1, w: 80, h: 28, color: '#FFFFFF' }),
    ),
    capsule(
      'nameTag',
      '#0B3A58',
      { y: 106, w: 100, h: 32 },
      has(Layout, { grow: true, paddingLeft: 16, paddingRight: 16 }),
      text('name', '', 20, { color: '#FFFFFF' }),
    ),
  );

/**
 * The panel is 160 taller than the node and its centre is 80 lower. Its top therefore stays at
 * 218, level with the node's, and the whole surplus hangs below the screen. The slots are 204 wide
 * and 235 apart, which leaves 31 between them. The store starts inactive, and both buttons call
 * methods of `MiNiGame45`, which is attached to the game's root and not to this node.
 */
export const store = node(
  'storeNode',
  { w: 750, h: HEIGHT, active: false },
  has(Widget, { bottom: 0 }),
  shape('panel', 'panel', { y: -OVERHANG / 2, w: 770, h: HEIGHT + OVERHANG }),
  text('advice', '把种子拖到土里，相同的植物可以合成', 25, { y: -73, w: 700, h: 32, on: 'soft' }),
  button('refreshBtn', 'sky', '', {
    x: -195,
    y: -145,
    w: 260,
    size: 'm',
    button: { clicks: [handler('', MiNiGame45, 'refresh')] },
    inside: [
      text('word', '刷新', 31, { x: -42, y: 5, w: 124, h: 50, on: 'sky' }),
      picture('coin', 'MiNiGame45/res/coin', { x: 46, y: 5, w: 40, h: 40 }),
      text('refreshLab', '', 31, { x: 86, y: 5, w: 40, h: 50, on: 'sky' }),
    ],
  }),
  button('fightBtn', 'sun', '开战', {
    x: 155,
    y: -151,
    w: 330,
    button: { clicks: [handler('', MiNiGame45, 'fight')] },
  }),
  node('content', { y: 62 }, slot('item', -235), slot('item-001', 0), slot('item-002', 235)),
);
