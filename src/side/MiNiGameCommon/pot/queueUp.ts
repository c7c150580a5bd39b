/*
 * Units don't block each other, so in a fight a whole army ends up on a few spots. Drawing the units of a row one
 * behind the other keeps it countable. Only their bodies move: reach and targets use the unit nodes.
 */
import { clamp } from '../vectors';
import type { PotUnit } from './PotUnit';

/** The smallest distance between two bodies in a row. */
const GAP = 30;
/** Beyond this distance from its node, a body would seem to take no part in the fight. */
const MAX_LAG = 150;

/** Call this in every update of a fight. `forward` is 1 for an army that faces right, and -1 for the other. */
export function queueUp(units: Iterable<PotUnit>, forward: number, rowHeight: number, dt: number): void {
  /** By row: how far forward the next body may stand. */
  const limits = new Map<number, number>();
  for (const unit of [...units].sort((a, b) => forward * (b.node.x - a.node.x))) {
    const row = Math.round(unit.feetY / rowHeight);
    const advance = forward * unit.node.x;
    const lag = clamp(advance - (limits.get(row) ?? advance), 0, MAX_LAG);
    limits.set(row, advance - lag - GAP);
    unit.drawBehind(lag, dt);
  }
}
