import { random, tween, type Node } from '@/engine';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';

const FULL_TURNS = 10;
/** A spin stops up to this many degrees beside the middle of its slot. */
const MAX_DEVIATION = 5;

/** The length of a spin. A dungeon's is half as long as the hub's. */
export const spinSeconds = (): number => (isDungeon() ? 2.5 : 5);

/** Turns a wheel or pointer ten times round, and then to `angle`. */
export function spinTo(
  node: Node,
  angle: number,
  seconds: number,
  onStop: () => void,
  onUpdate?: () => void,
): void {
  node.angle %= 360;
  const target = 360 * FULL_TURNS + angle + (2 * random.next() - 1) * MAX_DEVIATION;
  tween(node).to(seconds, { angle: target }, { easing: 'circInOut', onUpdate }).call(onStop).start();
}
