/* How a sensible player arranges the dealt icons. A yield waits for the next update. */
import { UPDATE, type Node, type Point } from '@/engine';
import type { IconBullet } from '@/lunPanGame/icons/IconBullet';
import type { IconMode } from '@/lunPanGame/icons/IconMode';
import { isBasic } from '@/lunPanGame/icons/LunPanBulletData';
import type { Hand } from '../Hand';

export type Steps = Generator<void, void>;

/** A skill hits several segments, so it is worth about this many shots per level. */
const SKILL_WORTH = 48;
const DRAG_SPEED = 2400;

export const worthOf = (icon: IconBullet | null): number =>
  icon ? icon.bulletData.level * (isBasic(icon.bulletData) ? 1 : SKILL_WORTH) : 0;

export function* wait(seconds: number): Steps {
  for (let i = 0; i < seconds / UPDATE; i++) yield;
}

export function* drag(hand: Hand, from: Node, to: Node | Point): Steps {
  hand.down(from);
  do yield;
  while (!hand.moveTowards(to, DRAG_SPEED));
  hand.up();
  yield* wait(0.3);
}

/** Merges if it can, else fills an empty slot, else bins the weakest icon to make room for a better one. */
function nextDrag({ tray, slots }: IconMode, merges: boolean): [from: Node, to: Node] | undefined {
  const placed = slots.flatMap(({ icon }) => icon ?? []);
  const all = [...placed, ...tray.icons];
  for (const [i, target] of merges ? all.entries() : []) {
    const partner = all
      .slice(i + 1)
      .find((icon) => !tray.rules.mergeRefusal(icon.bulletData, target.bulletData));
    if (partner) return [partner.node, target.node];
  }
  const [best] = tray.icons.toSorted((a, b) => worthOf(b) - worthOf(a));
  const [weakest] = slots.toSorted((a, b) => worthOf(a.icon) - worthOf(b.icon));
  if (!best || worthOf(best) <= worthOf(weakest.icon)) return undefined;
  return weakest.icon ? [weakest.icon.node, tray.laJiXiangNode] : [best.node, weakest.node];
}

export function* arrange(mode: IconMode, hand: Hand, merges: boolean): Steps {
  for (let move = nextDrag(mode, merges); move; move = nextDrag(mode, merges)) yield* drag(hand, ...move);
}
