/*
 * Builds the task popup: a weekly and a daily point track, a scrolling list of tasks and the time
 * until the reset. The tracks are prefabs made by one function and told apart by their period. The
 * view receives them together with the task row, and the nodes for tracks and rows start empty.
 * Both tracks use the same reward slot prefab.
 */
import { Animation, has, Layout, node, prefab, type Prefab } from '@/engine';
import { Period } from '@/liveops/tasks/pointBoxes';
import { PointTrack } from '@/liveops/tasks/PointTrack';
import { UI_TaskView, UI_TaskView_UIBindings } from '@/liveops/tasks/UI_TaskView';
import { clips } from '../../kit/clips';
import { badge, button, capsule, picture, popup, progress, shape, text } from '../../kit/ui';
import { turningRays } from '../hallKit';
import row from '../item/item_taskRow';
import { iconRow, rewardSlot, scrollColumn, timeLeft } from '../liveopsKit';

const WIDTH = 636;
/**
 * The bar and the reward boxes both start from this left edge, so a box can be placed by its
 * distance along the bar. The bar's right end is at -300 + 564 = 264.
 */
const BAR = { left: -300, w: 564 };

/**
 * The order is the stacking order: rays and dot at the bottom, then the backing, the icons and the
 * check mark.
 */
const slot = rewardSlot(
  'pointBox',
  { w: 84, h: 84 },
  node('readyMark', {}, turningRays('rays', 150), badge('dot', { x: 38, y: 44, scale: 0.8 })),
  // Hides the bar behind a claimed item, which is translucent.
  capsule('backing', '#FFFFFF', { w: 72, h: 72 }),
  iconRow('slotIcons', 84, { scale: 0.66 }),
  shape('claimedMark', 'check', { scale: 0.9 }),
  text('slotCaption', '', 22, { y: -54 }),
);

/**
 * The progress bar is positioned by its centre, -300 + 564 / 2 = -18, while the boxes node sits at
 * the left edge itself. The animation isn't set to autoplay, so it has to be started from code.
 */
const track = (name: string, period: Period, caption: string, y: number): Prefab =>
  prefab(
    name,
    { y },
    has(PointTrack, { period, slot }),
    has(Animation, { clips: [clips.common_in] }),
    picture('bg', `home/res/liveops/${period === Period.Day ? 'card' : 'card_lilac'}`, { w: WIDTH, h: 208 }),
    node(
      'heading',
      { x: -296, y: 66, w: 0, h: 44, anchorX: 0 },
      has(Layout, { grow: true, spacingX: 8 }),
      text('caption', caption, 27),
      picture('icon', 'home/res/liveops/point', { w: 44, h: 44 }),
      text('points', '', 31, { on: 'gold' }),
    ),
    button('claimAllBtn', 'leaf', '一键领取', { x: 210, y: 68, w: 180, size: 's', scale: 0.9 }),
    progress('pointBar', { x: BAR.left + BAR.w / 2, y: -18, w: BAR.w, tone: 'sun' }),
    node('boxes', { x: BAR.left, y: -16 }),
  );

/**
 * The y values fit together. The 208 high tracks span 314 to 522 and 100 to 308, and the task list
 * spans -500 to 92, just above the reset time at -526. Changing one height means moving its
 * neighbours.
 */
export default popup(
  'UI_TaskView',
  {
    view: UI_TaskView,
    ui: UI_TaskView_UIBindings,
    prefabs: {
      row,
      weekTrack: track('weekTrack', Period.Week, '每周活跃', 418),
      dayTrack: track('dayTrack', Period.Day, '今日活跃', 204),
    },
    title: '每日任务',
    w: 700,
    h: 1170,
    y: -24,
    close: 'closeBtn',
  },
  node('tracks', {}),
  scrollColumn('taskRows', { y: -204, w: WIDTH, h: 592 }, 6),
  timeLeft('reset', '距任务刷新', 24, { y: -526 }),
);
