/*
 * Builds a 160 by 200 weapon card with three faces stacked on one spot: locked slot, empty slot
 * and weapon. The weapon face has two variants of its own, `missing` and `owned`, which lie inside
 * the button and therefore scale with it on a press. Faces and variants overlap, so the view has
 * to leave one of each visible.
 */
import { Button, has, node, part, prefab, Sprite } from '@/engine';
import { Item_CardItem, item_cardItem_UIBindings } from '@/hall/weapons/Item_CardItem';
import { capsule, picture, progress, shape, text } from '../../kit/ui';
import { popsIn } from '../growthKit';

const SIZE = { w: 160, h: 200 };

const lockedFace = shape(
  'lockedFace',
  'slot_shut',
  SIZE,
  picture('lock', 'common/res/icon/lock', { y: 20 }),
  text('unLockInfo', '', 22, { y: -40, w: 140, h: 56, wrap: true, color: '#CFFBEF', bold: true }),
);

/**
 * The note sits at y -68, where `owned` has its progress bar, and the lock takes the corner of the
 * upgrade icon. Showing both variants would pile them up.
 */
const missing = node(
  'lockNode',
  {},
  capsule(
    'why',
    '#3C5366',
    { y: -68, w: 146, h: 40 },
    text('lockLabel', '', 20, { w: 128, h: 38, wrap: true, color: '#FFFFFF', bold: true }),
  ),
  picture('lock', 'common/res/icon/lock', { x: 62, y: 86, w: 56, h: 56 }),
);

const owned = node(
  'unLockView',
  {},
  text('levelLabel', '', 23, { x: -68, y: 78, align: 'left', on: 'q1' }),
  progress('expProgress', { y: -68, w: 150, scale: 0.9, label: 'suiPianCountLabel' }),
  node('corner', { x: 58, y: 80 }, shape('readyIcon', 'upgrade')),
);

/**
 * The weapon background is 205 high and shifted by -2.5, so its top meets the card's edge at 100
 * and its lower rim hangs 5 below it.
 */
export default prefab(
  'item_cardItem',
  SIZE,
  popsIn(),
  has(item_cardItem_UIBindings),
  has(Item_CardItem, { auto_ui: part('', item_cardItem_UIBindings) }),
  lockedFace,
  shape('emptyFace', 'slot_free', SIZE),
  node(
    'weaponFace',
    {},
    node(
      'infoBtn',
      SIZE,
      has(Button, { transition: 'scale' }),
      shape('bgSprite', 'weapon_q1', { y: -2.5, w: 160, h: 205 }),
      node('iconSprite', { y: 25, w: 108, h: 108 }, has(Sprite)),
      text('nameLabel', '', 22, { y: -35, w: 142, h: 32, on: 'q1' }),
      picture('firstCao', 'home/res/wareHouse/starter', { x: -54, y: 40 }),
      missing,
      owned,
    ),
  ),
);
