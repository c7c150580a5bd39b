/*
 * Builds the reward screen: a panel with a hanging title and a scrolling grid of items, above
 * turning rays. The root is a column, so the panel and the closing hint stack by height. A tap
 * target lies beneath it for closing.
 */
import { Animation, has, Layout, Mask, node, part, ScrollView } from '@/engine';
import { UI_GetItems, UI_GetItems_UIBindings } from '@/hall/UI_GetItems';
import { clips } from '../../kit/clips';
import { itemIcon } from '../../kit/itemIcon';
import { plaster, screen, shape, text } from '../../kit/ui';
import { tapAnywhere, turningRays } from '../hallKit';

/**
 * Four columns with three gaps of 30 leave (600 - 90) / 4 = 127.5 for an item's width. The top
 * anchor makes extra rows extend downwards.
 */
const grid = node(
  'itemFather',
  { w: 600, h: 0, anchorY: 1 },
  has(Layout, {
    kind: 'grid',
    columns: 4,
    align: 'center',
    grow: true,
    spacingX: 30,
    spacingY: 20,
    paddingTop: 14,
    paddingBottom: 14,
  }),
);

/**
 * The rays and the title sit in nodes of size 0, so the column layouts reserve no space for them.
 * The title's offset of 72 is on "hang", apart from both the node that the layout places and the
 * one that the animation drives.
 */
export default screen(
  'UI_GetItems',
  { view: UI_GetItems, ui: UI_GetItems_UIBindings, prefabs: { item: itemIcon } },
  tapAnywhere('closeBtn'),
  node(
    'root',
    { w: 660, h: 0 },
    has(Animation, { clips: [clips.window_in], autoplay: true }),
    has(Layout, { kind: 'column', grow: true }),
    node('light', { w: 0, h: 0 }, turningRays('guang', 720, { y: 0, opacity: 190 })),
    shape(
      'dituNode',
      'panel',
      { w: 660, h: 200 },
      has(Layout, { kind: 'column', grow: true, paddingTop: 70, paddingBottom: 48 }),
      node(
        'head',
        { w: 0, h: 0 },
        node(
          'hang',
          { y: 72 },
          node(
            'title',
            {},
            has(Animation, { clips: [clips.title_in], autoplay: true }),
            plaster('plaster', '获得物品', { tone: 'gold', fontSize: 60, title: true, w: 600 }),
          ),
        ),
      ),
      node('list', { w: 600, h: 140 }, has(ScrollView, { content: part('itemFather') }), has(Mask), grid),
    ),
    text('hint', '点击空白位置关闭', 27, { w: 600, h: 90, on: 'dim' }),
  ),
);
