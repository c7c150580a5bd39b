/*
 * Builds a collectible's card of 160 by 200: quality background, glow, icon, name, count bar,
 * level star and upgrade mark. The order is the drawing order, so the glow shines behind the icon
 * but over the background.
 */
import { has, node, part, prefab, Sprite } from '@/engine';
import {
  Item_ColectoblesItem,
  item_colectoblesItem_UIBindings,
} from '@/hall/collection/Item_ColectoblesItem';
import { picture, progress, shape, text } from '../../kit/ui';
import { popsIn } from '../growthKit';

/**
 * The count is a separate label placed after the bar, so it is drawn over it and can be changed or
 * hidden on its own.
 */
export default prefab(
  'item_colectoblesItem',
  { w: 160, h: 200 },
  popsIn(),
  has(item_colectoblesItem_UIBindings),
  has(Item_ColectoblesItem, { auto_ui: part('', item_colectoblesItem_UIBindings) }),
  shape('qualitySprite', 'weapon_lock', { y: -2.5, w: 160, h: 205 }),
  shape('canUnlockNode', 'glow', { y: 25, w: 160, h: 160 }),
  node('iconSprite', { y: 28, w: 104, h: 104 }, has(Sprite)),
  text('nameLabel', '', 22, { y: -35, w: 148, h: 32, on: 'lock' }),
  progress('countProgress', { y: -68, w: 150, scale: 0.9 }),
  text('countLabel', '', 22, { y: -66, w: 124, h: 32, on: 'skin' }),
  picture(
    'levelBadge',
    'home/res/upLevel/star',
    { x: -56, y: 80 },
    text('levelLabel', '', 23, { y: -1, on: 'sun' }),
  ),
  shape('expMaxNode', 'upgrade', { x: 58, y: 80 }),
);
