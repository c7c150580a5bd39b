import { has, Layout, node, type NodeSpec } from '@/engine';
import { Period } from '@/liveops/tasks/pointBoxes';
import { PointTrack } from '@/liveops/tasks/PointTrack';
import { UI_TaskView, UI_TaskView_UIBindings } from '@/liveops/tasks/UI_TaskView';
import { badge, button, picture, popup, progress, shape, text } from '../../kit/ui';
import { turningRays } from '../hallKit';
import row from '../item/item_taskRow';
import { iconRow, rewardSlot, scrollColumn, timeLeft } from '../liveopsKit';

const WIDTH = 636;
const BOXES = 6;
const BAR = { left: -300, w: 564 };

const box = (i: number): NodeSpec =>
  rewardSlot(
    `box${i + 1}`,
    { x: BAR.left + ((i + 1) * BAR.w) / BOXES, w: 84, h: 84 },
    node('readyMark', {}, turningRays('rays', 150), badge('dot', { x: 38, y: 44, scale: 0.8 })),
    iconRow('slotIcons', 84, { scale: 0.66 }),
    shape('claimedMark', 'check', { scale: 0.9 }),
    text('slotCaption', '', 22, { y: -54 }),
  );

const track = (name: string, period: Period, caption: string, y: number): NodeSpec =>
  picture(
    name,
    `home/res/liveops/track_${period === Period.Day ? 'day' : 'week'}`,
    { y, w: WIDTH, h: 208 },
    has(PointTrack, { period }),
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
    node('boxes', { y: -16 }, ...Array.from({ length: BOXES }, (_, i) => box(i))),
  );

export default popup(
  'UI_TaskView',
  {
    view: UI_TaskView,
    ui: UI_TaskView_UIBindings,
    prefabs: { row },
    title: '每日任务',
    w: 700,
    h: 1170,
    y: -24,
    close: 'closeBtn',
  },
  track('weekTrack', Period.Week, '每周活跃', 418),
  track('dayTrack', Period.Day, '今日活跃', 204),
  scrollColumn('taskRows', { y: -204, w: WIDTH, h: 592 }, 6),
  timeLeft('reset', '距任务刷新', 24, { y: -526 }),
);
