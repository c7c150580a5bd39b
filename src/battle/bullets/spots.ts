import type { Node, Point } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import type { Chain, Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';
import { targets } from '../segments';

/** The last segments are still coming in: what stands on them would be left behind a wall. */
const COMING = 2;

const isInSight = ({ nowTagNode: body }: Segment): boolean =>
  body !== null && !Logic_Math.isOutScreen(body, 0);

/** Any of these, and one that the player can see if there is one. */
function anyOf(segments: readonly Segment[]): Segment | null {
  const seen = segments.filter(isInSight);
  const open = seen.length > 0 ? seen : segments;
  return open[CommonUtils.limitInteger(0, open.length - 1)] ?? null;
}

/** Any living segment, of one chain or of all. */
export const anySegment = (chain?: Chain): Segment | null =>
  anyOf(chain ? targets([chain]) : Logic_Game.getAllFenDuan());

/** A point of the world for what strikes the floor: where some segment is now. */
export function anySpot(): Point | null {
  const all = Logic_Game.getAllFenDuan();
  return anyOf(all.length > COMING ? all.slice(0, -COMING) : all)?.nowTagNode?.worldPosition ?? null;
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
