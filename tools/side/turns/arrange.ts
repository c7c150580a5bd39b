/* How a sensible player arranges the dealt icons. A yield waits for the next update. */
import { UPDATE, type Node, type Point } from '@/engine';
import type { IconBullet } from '@/side/lunPanGame/icons/IconBullet';
import type { IconMode } from '@/side/lunPanGame/icons/IconMode';
import type { IconTray } from '@/side/lunPanGame/icons/IconTray';
import { isBasic } from '@/side/lunPanGame/icons/LunPanBulletData';
import type { Slot } from '@/side/lunPanGame/icons/Slot';
import type { Hand } from '../Hand';

export type Steps = Generator<void, void>;

/** A skill hits several segments, so it is worth about this many shots per level. */
const SKILL_WORTH = 48;
/** Icons worth no more than this share of the best bullet are thrown away. */
const CLUTTER_SHARE = 1 / 16;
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

type Move = [from: Node, to: Node];

const iconsOn = (slots: readonly Slot[]): IconBullet[] => slots.flatMap(({ icon }) => icon ?? []);

/** Merges into the icon that is listed first. */
function merge(icons: readonly IconBullet[], { rules }: IconTray): Move | undefined {
  for (const [i, target] of icons.entries()) {
    const partner = icons
      .slice(i + 1)
      .find((icon) => !rules.mergeRefusal(icon.bulletData, target.bulletData));
    if (partner) return [partner.node, target.node];
  }
  return undefined;
}

/** Puts the tray's best icon on the weakest slot if that is a gain. It may have to clear the slot first. */
function place(slots: readonly Slot[], tray: IconTray, clutter = 0): Move | undefined {
  const [best] = tray.icons.toSorted((a, b) => worthOf(b) - worthOf(a));
  const [weakest] = slots.toSorted((a, b) => worthOf(a.icon) - worthOf(b.icon));
  if (!best || !weakest || worthOf(best) <= Math.max(worthOf(weakest.icon), clutter)) return undefined;
  return weakest.icon && !tray.rules.canReplace
    ? [weakest.icon.node, tray.laJiXiangNode]
    : [best.node, weakest.node];
}

function nextDrag({ tray, slots }: IconMode, merges: boolean): Move | undefined {
  const spare = tray.rules.dropTargets().filter((slot) => !slots.includes(slot));
  const icons = merges ? [...iconsOn(slots), ...tray.icons, ...iconsOn(spare)] : [];
  // A wheel picks any loaded slot, so weak icons only take spins away from strong ones.
  const clutter =
    spare.length > 0
      ? 0
      : Math.max(
          0,
          ...iconsOn(slots)
            .filter((icon) => isBasic(icon.bulletData))
            .map(worthOf),
        ) * CLUTTER_SHARE;
  const weak = iconsOn(slots).find((icon) => worthOf(icon) <= clutter);
  return (
    merge(icons, tray) ??
    place(slots, tray, clutter) ??
    place(spare, tray) ??
    (weak && [weak.node, tray.laJiXiangNode])
  );
}

export function* arrange(mode: IconMode, hand: Hand, merges: boolean): Steps {
  for (let move = nextDrag(mode, merges); move; move = nextDrag(mode, merges)) yield* drag(hand, ...move);
}
