import { Component, easings, point, Sprite, type Point } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import type { MiNIGame45StoreItem } from './MiNIGame45StoreItem';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';
import { isStick, roleOf, type Goods } from './rules';

/** One demonstration, in seconds. */
const LOOP = { length: 2.2, moveFrom: 0.5, moveFor: 1, fade: 0.25 };
/** The beds nearest to the store, which are also watered early, and the rod opposite the first stick. */
const SHOWN = { firstDisc: 5, rod: 2 };

interface Lesson {
  readonly slot: MiNIGame45StoreItem;
  /** In world space. */
  readonly to: Readonly<Point>;
}

/** A hand that demonstrates the drag of the first seeds and of the first stick. Its origin is the fingertip. */
export class Game45Hint extends withParts(Component, { carried: Sprite }) {
  private seconds = 0;

  /** The root calls this in every update in which the player could start a drag, and `hide` in the others. */
  advance(dt: number): void {
    const lesson = nextLesson();
    if (!lesson) return this.hide();
    const { slot, to } = lesson;
    const from = slot.icon.world;
    this.seconds = (this.seconds + dt) % LOOP.length;
    const share = easings.quadInOut(clamp((this.seconds - LOOP.moveFrom) / LOOP.moveFor, 0, 1));
    this.node.active = true;
    this.node.worldPosition = point(from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share);
    opacityOf(
      this.node,
      255 * Math.min(1, this.seconds / LOOP.fade, (LOOP.length - this.seconds) / LOOP.fade),
    );
    mgr.loadIcon(this.carried, slot.data!.storeImg);
  }

  hide(): void {
    this.node.active = false;
    this.seconds = 0;
  }
}

/** Seeds are shown until the starting coins are spent, because a single cheap plant loses the first wave. */
function nextLesson(): Lesson | undefined {
  const { slots, coin, curWave, garden, sprinkler } = mgr.Instance;
  const lesson = (isWanted: (goods: Goods) => boolean, to: Readonly<Point>) => {
    const slot = slots.find(({ data }) => data && data.price <= coin && isWanted(data));
    return slot && { slot, to };
  };
  if (curWave === 0) {
    const bed = garden.discs.slice(SHOWN.firstDisc).find(({ plant }) => !plant);
    return bed && lesson((goods) => roleOf(goods) !== null, bed.node.world);
  }
  return sprinkler.stickCount === 1 ? lesson(isStick, sprinkler.nextStickPlace(SHOWN.rod)) : undefined;
}
