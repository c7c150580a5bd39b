/*
 * Builds the wide row for one dungeon: picture on the left, name, reward icons and count in the
 * middle, and an arrow or a lock at the right end. Module_Collectibles passes this prefab to its
 * view as `row`. The view class here is Item_NewMoude, which gets the item icon as a prefab.
 */
import { Animation, has, Layout, node, part, prefab } from '@/engine';
import { Item_NewMoude, Item_NewMoude_UIBindings } from '@/hall/sidemode/Item_NewMoude';
import { clips } from '../../kit/clips';
import { itemIcon } from '../../kit/itemIcon';
import { badge, capsule, picture, pressable, shape, text } from '../../kit/ui';

const SIZE = { w: 702, h: 244 };
/** Each dungeon has a frame colour of its own. */
const ON_ANY_TONE = { color: '#FFFFFF', outline: '#2B1A52' };

/**
 * "itemNode" is anchored at its left end, so icons extend to the right from -122, level with the
 * left edge of both texts. The lock and the arrow share the right end; the lock starts hidden.
 */
export default prefab(
  'item_dungeonItem',
  SIZE,
  has(Item_NewMoude_UIBindings),
  has(Item_NewMoude, { auto_ui: part('', Item_NewMoude_UIBindings), icon: itemIcon }),
  has(Animation, { clips: [clips.common_in] }),
  ...pressable({ zoom: 0.98 }),
  picture('bg', 'home/res/fubenUi/kuang_0', SIZE),
  picture('modeSprite', 'home/res/fubenUi/tu_5', { x: -234, y: 6, w: 180, h: 180 }),
  text('itemname', '', 38, { x: 62, y: 74, w: 370, h: 52, align: 'left', ...ON_ANY_TONE }),
  node(
    'itemNode',
    { x: -122, y: 2, w: 0, h: 112, anchorX: 0, scale: 0.72 },
    has(Layout, { grow: true, spacingX: 16 }),
  ),
  text('itemcount', '', 25, { x: 62, y: -66, w: 370, h: 36, align: 'left', ...ON_ANY_TONE }),
  shape('goMark', 'arrow', { x: 288, y: 4, scaleX: -1 }),
  node(
    'lockNode',
    { x: 256, y: 4, active: false },
    picture('lock', 'common/res/icon/lock', { y: 26, scale: 1.2 }),
    capsule(
      'tag',
      '#3C5366',
      { y: -40, w: 144, h: 44 },
      text('levellb', '', 25, { w: 124, h: 36, color: '#FFFFFF' }),
    ),
  ),
  badge('hongdian', { x: 334, y: 108 }),
);
