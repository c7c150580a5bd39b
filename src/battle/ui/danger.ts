import type { Chain } from '../contracts';
import { PATH_STEP } from '../Logic_Math';

/** A head with less than this left of its path sets off the alarm. */
const DANGER_DISTANCE = 650;

/** Whether the chain's head is close to the goal, measured along its path. */
export function isNearGoal({ head, pathdata, isOver }: Chain): boolean {
  if (!head || isOver) return false;
  const last = pathdata.length - 1;
  const goal = pathdata[last];
  // The points are evenly spaced, except for the straight last stretch.
  const from = head.moveIndex < last ? pathdata[last - 1] : head.node;
  const dx = goal.x - from.x;
  const dy = goal.y - from.y;
  return Math.max(0, last - head.moveIndex) * PATH_STEP + Math.sqrt(dx * dx + dy * dy) < DANGER_DISTANCE;
}
