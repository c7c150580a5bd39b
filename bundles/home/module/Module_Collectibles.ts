/*
 * Builds the dungeon tab as a scrolling page: a heading, an empty column for the dungeon rows and
 * a faded "coming soon" card at the end. Module_NewModule gets item_dungeonItem as `row`. The rows
 * have a column of their own, so adding them leaves the heading first and the last card last.
 */
import { Animation, has, Layout, Mask, node, part, ScrollView } from '@/engine';
import { Module_NewModule, Module_NewModule_UIBindings } from '@/hall/sidemode/Module_NewModule';
import { clips } from '../../kit/clips';
import { picture, plaster, text, whole } from '../../kit/ui';
import { pageArea, tabPage } from '../hallKit';
import row from '../item/item_dungeonItem';

const GAP = 16;

/**
 * Anchored at the top, so it grows downwards. Without rows, its fixed parts and gaps make 346;
 * three rows of 244 add 764, and the total of 1110 exceeds the 1088 view and scrolls.
 */
const content = node(
  'content',
  { w: 750, h: 0, anchorY: 1 },
  has(Layout, { kind: 'column', grow: true, spacingY: GAP, paddingTop: 16, paddingBottom: 48 }),
  node('heading', { w: 750, h: 100 }, plaster('title', '副本', { tone: 'pink', fontSize: 46 })),
  node('dungeonRows', { w: 750, h: 0 }, has(Layout, { kind: 'column', grow: true, spacingY: GAP })),
  node(
    'jqqd',
    { w: 702, h: 150 },
    has(Animation, { clips: [clips.common_in] }),
    picture('bg', 'home/res/fubenUi/kuang_0', { w: 702, h: 150, opacity: 150 }),
    text('label', '敬请期待', 36, { y: 6, w: 600, h: 50, on: 'lock' }),
  ),
);

export default tabPage(
  'Module_Collectibles',
  { view: Module_NewModule, ui: Module_NewModule_UIBindings, prefabs: { row } },
  pageArea(
    'area',
    node(
      'scrollView',
      { w: 750, h: 1088 },
      whole(),
      has(ScrollView, { content: part('content') }),
      has(Mask),
      content,
    ),
  ),
);
