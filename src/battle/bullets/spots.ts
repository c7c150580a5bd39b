import type { Node, Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';

/** The last segments are still coming in: what stands on them would be left behind a wall. */
const COMING = 2;

/** Any living segment. */
export const anySegment = (): Segment | null => ArrayUtils.randomArrayOne(Logic_Game.getAllFenDuan()) ?? null;

/** A point of the world for what strikes the floor: where some segment is now. */
export function anySpot(): Point | null {
  const all = Logic_Game.getAllFenDuan();
  const open = all.length > COMING ? all.slice(0, -COMING) : all;
  return ArrayUtils.randomArrayOne(open)?.nowTagNode?.worldPosition ?? null;
}

/**
 * Lets a line that is drawn along x, `length` long, reach from its node to a point of the world, as thick as it is
 * drawn. Its parents must be neither turned nor scaled.
 */
export function stretch(line: Node, length: number, to: Readonly<Point>): void {
  const from = line.world;
  const distance = Math.hypot(to.x - from.x, to.y - from.y);
  line.angle = Logic_Math.getAngle(to, from);
  line.scaleX = distance / length;
}
