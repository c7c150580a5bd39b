import { random, type Node, type Point } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math } from '../Logic_Math';

/** The last segments are still coming in: what stands on them would hardly be seen. */
const COMING = 2;

/** Any living segment; not one of the last `spared` ones, if there are others. */
export function anySegment(spared = 0): Segment | null {
  const all = Logic_Game.getAllFenDuan();
  const count = all.length > spared ? all.length - spared : all.length;
  return all[Math.floor(random.next() * count)] ?? null;
}

/** A point of the world for what strikes the floor: where some segment is now. */
export const anySpot = (): Point | null => anySegment(COMING)?.nowTagNode?.worldPosition ?? null;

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
