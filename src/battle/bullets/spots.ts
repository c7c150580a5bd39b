import type { Node, Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';

/** The last segments are still entering, so anything placed on them would end up behind a wall. */
const COMING = 2;

/** A random living segment. */
export const anySegment = (): Segment | null => ArrayUtils.randomArrayOne(Logic_Game.getAllFenDuan()) ?? null;

/** The world position of a random segment, for attacks that strike the floor. */
export function anySpot(): Point | null {
  const all = Logic_Game.getAllFenDuan();
  const open = all.length > COMING ? all.slice(0, -COMING) : all;
  return ArrayUtils.randomArrayOne(open)?.nowTagNode?.worldPosition ?? null;
}

/**
 * Rotates and scales a line of `length` along x so that it reaches a world position, keeping its thickness.
 * Its ancestors must not be rotated or scaled.
 */
export function stretch(line: Node, length: number, to: Readonly<Point>): void {
  const from = line.world;
  const distance = Math.hypot(to.x - from.x, to.y - from.y);
  line.angle = Logic_Math.getAngle(to, from);
  line.scaleX = distance / length;
}
