/*
 * Builds one tab button in its unselected state. Sizes and places come from TAB_LOOKS, which the
 * view's module exports, so the two share one set of numbers.
 */
import { has, part, prefab } from '@/engine';
import { Item_HallBtnItem, item_hallBtnItem_UIBindings, TAB_LOOKS } from '@/hall/Item_HallBtnItem';
import { picture, pressable, shape, text } from '../../kit/ui';
import { redPoint } from '../hallKit';

const { plain, selected } = TAB_LOOKS;

/**
 * The selected background is anchored at its foot, at -57, and is 145 high, so it rises to 88, 20
 * above the button's own top edge.
 */
export default prefab(
  'item_hallBtnItem',
  { w: plain.width, h: 136 },
  has(item_hallBtnItem_UIBindings),
  has(Item_HallBtnItem, { auto_ui: part('', item_hallBtnItem_UIBindings) }),
  ...pressable(),
  shape('bgNode', 'tab', { w: plain.width, h: 112 }),
  shape('isCheckNode', 'tab_on', { y: -57, w: selected.width, h: 145, anchorY: 0, active: false }),
  picture('iconSprite', 'home/res/ui_hall/icon_magic', plain.icon),
  text('labelNode', '', 30, { y: -16, w: 146, h: 42, on: 'sun', active: false }),
  picture('suoNode', 'common/res/icon/lock', { x: 26, y: -18, scale: 0.85, active: false }),
  redPoint('redPoint', plain.dot),
);
