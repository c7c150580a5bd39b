/*
 * Builds a task row with points, title, progress bar and an action area at the right.
 */
import { Animation, has, prefab } from '@/engine';
import { TaskRow } from '@/liveops/tasks/TaskRow';
import { clips } from '../../kit/clips';
import { button, picture, progress, shape, text } from '../../kit/ui';

const SIZE = { w: 636, h: 124 };
/**
 * Claim and go buttons share this place, and the claimed tick uses its x, so one of the three is
 * meant to show at a time. The area starts at 156, clear of the title's end at 144.
 */
const ACTION = { x: 228, y: 2, w: 144, size: 's' } as const;

export default prefab(
  'item_taskRow',
  SIZE,
  has(TaskRow),
  has(Animation, { clips: [clips.common_in] }),
  picture('bg', 'home/res/liveops/card_paper', SIZE),
  picture('readyMark', 'home/res/liveops/card_ready', SIZE),
  picture('pointIcon', 'home/res/liveops/point', { x: -256, y: 12 }),
  text('taskPoints', '', 26, { x: -256, y: -24, on: 'gold' }),
  text('taskTitle', '', 26, { x: -28, y: 27, w: 344, h: 36, align: 'left' }),
  progress('taskBar', { x: -30, y: -16, w: 340, label: 'taskCount' }),
  button('claimBtn', 'leaf', '领取', ACTION),
  button('goBtn', 'sky', '前往', ACTION),
  shape('claimedMark', 'check', { x: ACTION.x, y: 4, scale: 1.2 }),
);
