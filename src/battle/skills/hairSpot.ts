import type { Point } from '@/engine';
import { anySegment } from '../bullets/spots';
import { Logic_Math } from '../Logic_Math';

/** How far from the middle of its segment a hair grows. */
const BESIDE = 50;

/** A position beside a random segment, or null if there is none. */
export function hairSpot(): Point | null {
  const tag = anySegment()?.nowTagNode;
  return tag ? Logic_Math.getRandomPos(tag.world, BESIDE) : null;
}
