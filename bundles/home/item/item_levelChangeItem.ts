/*
 * Builds one chapter row: icon and heading at the top, and below them a button for each entry of
 * DIFFICULTIES. `entry` makes such a button with name tag, recommended power, three boxes and a
 * red point. The row's height comes from the view's module, so that the prefab and the code that
 * uses the constant agree.
 */
import { Animation, has, Layout, node, part, prefab, type NodeSpec } from '@/engine';
import { DIFFICULTIES } from '@/hall/fighting/difficulties';
import {
  CHAPTER_ROW_HEIGHT,
  Item_LevelChangeItem,
  item_levelChangeItem_UIBindings,
} from '@/hall/fighting/Item_LevelChangeItem';
import { FitWidth } from '@/ui/FitWidth';
import { clips } from '../../kit/clips';
import { badge, capsule, picture, pressable, text } from '../../kit/ui';

const ENTRY_STEP = 192;

/**
 * `map` supplies the index as `difficulty`, counted from 0. Indexes 0, 1 and 2 give x = -192, 0
 * and 192, so the buttons are centred for three difficulties; another number needs a new offset.
 * The index is also part of the node name, "entry0" onwards, so reordering the table changes which
 * button a name means.
 */
function entry({ name, color, ink }: (typeof DIFFICULTIES)[number], difficulty: number): NodeSpec {
  return node(
    `entry${difficulty}`,
    { x: (difficulty - 1) * ENTRY_STEP, y: -40, w: 184, h: 152 },
    ...pressable(),
    picture(
      'face',
      'home/res/changeLevel/entry',
      { w: 184, h: 152 },
      capsule(
        'tag',
        color,
        { y: 48, w: 170, h: 44, scale: 0.82 },
        text('name', name, 31, { w: 146, h: 40, color: ink, bold: true }),
      ),
      node(
        'power',
        { y: 13, w: 0, h: 28 },
        has(Layout, { grow: true, spacingX: 4 }),
        has(FitWidth, { width: 164 }),
        text('caption', '战斗力推荐:', 19, { on: 'soft' }),
        text('powerLabel', '', 23, { bold: true }),
      ),
      node(
        'box',
        { y: -30 },
        ...[1, 2, 3].map((n) =>
          picture(`box${n}`, `home/res/fighting/box_${n}`, { x: (n - 2) * 52, scale: 0.54 }),
        ),
      ),
    ),
    badge('redPoint', { x: 76, y: 62 }),
  );
}

/**
 * The heading is anchored at its left end, 10 to the right of the icon, and FitWidth holds it to
 * 466, so a long chapter name ends at 280, inside the row.
 */
export default prefab(
  'item_levelChangeItem',
  { w: 610, h: CHAPTER_ROW_HEIGHT },
  has(Animation, { clips: [clips.common_in] }),
  has(item_levelChangeItem_UIBindings),
  has(Item_LevelChangeItem, { auto_ui: part('', item_levelChangeItem_UIBindings) }),
  picture('diNode', 'home/res/changeLevel/row', { w: 606, h: 265 }),
  picture('iconSprite', '', { x: -242, y: 86, w: 92, h: 92 }),
  node(
    'heading',
    { x: -186, y: 82, w: 0, h: 44, anchorX: 0 },
    has(Layout, { grow: true, spacingX: 16 }),
    has(FitWidth, { width: 466 }),
    text('levelLabel', '', 32, { bold: true }),
    text('nameLabel', '', 28, { on: 'soft' }),
  ),
  ...DIFFICULTIES.map(entry),
);
