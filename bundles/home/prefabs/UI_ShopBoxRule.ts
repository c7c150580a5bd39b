/*
 * Builds the popup that shows what the chests yield at a given chest level. Two columns list shard
 * counts, and a level capsule with arrows sits above them. A level-up banner shares the capsule's
 * position and is drawn over it.
 */
import { has, Layout, node, type NodeSpec } from '@/engine';
import { UI_ShopBoxRule, UI_ShopBoxRule_UIBindings } from '@/shop/tab/UI_ShopBoxRule';
import { capsule, picture, plaster, popup, text } from '../../kit/ui';
import { turnArrow } from '../fightingKit';
import { DEEP, popsIn } from '../growthKit';
import { BOX_LOOKS, boxHeading, type BoxLook } from '../shopKit';

/** The icons of a random shard, for the weapon qualities that the chests can hold. */
const SHARD_ICONS = ['prop_2003', 'prop_2004', 'prop_2005'];

/**
 * The cards of a column have the same name, so only their order in SHARD_ICONS tells the qualities
 * apart.
 */
const shardCard = (icon: string): NodeSpec =>
  capsule(
    'card',
    '#FFFFFF',
    { w: 240, h: 66 },
    picture('icon', `common/res/prop/${icon}`, { x: -76, w: 66, h: 66 }),
    text('countLabel', '', 34, { x: 32, y: 1, w: 140, h: 48, bold: true }),
  );

/**
 * The layout is meant for two looks: index 0 goes to the left and any other index to the right, so
 * a third would cover the second. The columns span -304 to -8 and 8 to 304, which leaves a gap of
 * 16.
 */
const boxColumn = (look: BoxLook, index: number): NodeSpec =>
  picture(
    `${look.prefix}BoxNode`,
    look.card,
    { x: index === 0 ? -156 : 156, y: -20, w: 296, h: 540 },
    ...boxHeading(look, 270),
    node(
      'cardFather',
      { y: 0, w: 240, h: 0, anchorY: 1 },
      has(Layout, { kind: 'column', grow: true, spacingY: 10 }),
      ...SHARD_ICONS.map(shardCard),
    ),
  );

/**
 * The arrows are children of the level capsule, so hiding the capsule hides them too.
 */
export default popup(
  'UI_ShopBoxRule',
  { view: UI_ShopBoxRule, ui: UI_ShopBoxRule_UIBindings, title: '宝箱等级', h: 880, close: 'closeBtn' },
  ...BOX_LOOKS.map(boxColumn),
  capsule(
    'levelDiNode',
    DEEP,
    { y: 312, w: 260, h: 66 },
    text('lvLabel', '', 40, { y: 2, color: '#FFE36B', bold: true }),
    turnArrow('leftBtn', { x: -190 }),
    turnArrow('rightBtn', { x: 190 }),
  ),
  node(
    'levelUpNode',
    { y: 312 },
    popsIn(),
    plaster('banner', '', { label: 'lvUpLabel', tone: 'gold', w: 560 }),
  ),
  text('hint', '开宝箱可提升等级，获得更多已有武器的碎片', 23, {
    y: -346,
    w: 580,
    h: 72,
    wrap: true,
    on: 'soft',
  }),
);
