/*
 * Defines the result screen for both winning and losing. Nested layouts pass heights upwards: the
 * panel grows with its contents, and the root column then places the buttons below it. The view
 * receives the item icon prefab for the reward grid.
 */
import { COLUMNS, UI_GameWin, UI_GameWin_UIBindings } from '@/battle/ui/pop/UI_GameWin';
import { Animation, has, Layout, Mask, node, part, ScrollView, Skeleton } from '@/engine';
import { clips } from '../../../kit/clips';
import { itemIcon } from '../../../kit/itemIcon';
import { button, line, screen, shape, text } from '../../../kit/ui';
import { figures } from '../../ani/figures';
import { levelTitle } from '../../levelTitle';

/**
 * The height starts at 0 and grows with the icons. Anchoring the top edge makes the grid extend
 * downwards inside the scroll view. The column count comes from the view's module, so both use the
 * same number.
 */
const grid = node(
  'gridLayout',
  { w: 620, h: 0, anchorY: 1 },
  has(Layout, {
    kind: 'grid',
    columns: COLUMNS,
    align: 'center',
    grow: true,
    spacingX: 10,
    spacingY: 16,
    paddingTop: 14,
    paddingBottom: 14,
  }),
);

/** The panel's height follows the reward list. */
const panel = shape(
  'panel',
  'panel',
  { w: 660, h: 200 },
  has(Layout, { kind: 'column', grow: true, spacingY: 6, paddingTop: 28, paddingBottom: 42 }),
  levelTitle({ w: 580 }, '#6B5A8E'),
  node(
    'heading',
    { w: 600, h: 52 },
    has(Layout, { align: 'center', spacingX: 18 }),
    line(0, 150),
    text('label', '奖励', 34),
    line(0, 150),
  ),
  node(
    'rewards',
    { w: 640, h: 140 },
    has(ScrollView, { content: part('gridLayout'), bounce: false }),
    has(Mask),
    grid,
    text('nothing', '打掉虫虫才有奖励哦', 27, { w: 540, h: 80, wrap: true, on: 'soft' }),
  ),
);

/**
 * Both title figures start inactive at the same place, so the right one has to be switched on. The
 * root is anchored at its top edge, which stays at 68 while a longer panel pushes the buttons
 * down. The button row is exactly full: 290 + 40 + 330 = 660.
 */
export default screen(
  'UI_GameWin',
  { view: UI_GameWin, ui: UI_GameWin_UIBindings, prefabs: { item: itemIcon } },
  node('winSpine', { y: 186, active: false }, has(Skeleton, { data: figures.winSpine })),
  node('failSpine', { y: 186, active: false }, has(Skeleton, { data: figures.failSpine })),
  node(
    'root',
    { y: 68, w: 660, h: 0, anchorY: 1 },
    has(Animation, { clips: [clips.window_in], autoplay: true }),
    has(Layout, { kind: 'column', grow: true, spacingY: 40 }),
    panel,
    node(
      'buttons',
      { w: 660, h: 111 },
      has(Layout, { align: 'center', spacingX: 40 }),
      button('backBtn', 'sky', '确定', { w: 290 }),
      button('playerAwardBtn', 'sun', '双倍领取', { w: 330, video: '结算双倍领取', countsToday: 'corner' }),
    ),
  ),
);
