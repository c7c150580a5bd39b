import { Component, Digits, tween } from '@/engine';
import { withParts } from '@/ui/withParts';
import type { TestDragon } from '../chain/TestDragon';

const DISTANCE_FROM_HEAD = 68;
/** The chain counts as climbing once its neck is this far below its head. */
const CLIMB = 8;

/** The badge at the chain's head that shows its attack. It keeps away from the body, which carries the HP labels. */
export class DragonAtkL extends withParts(Component, {
  /** Its parent is the badge. */
  atkL: Digits,
}) {
  /** Set by the prefab. */
  chain!: TestDragon;

  private readonly shown = { attack: 0 };

  init(attack: number): void {
    this.shown.attack = attack;
  }

  /** Counts up to the new value. */
  changeAtk(attack: number): void {
    tween(this.shown, this).to(0.5, { attack }, { easing: 'quadOut' }).start();
  }

  override update(): void {
    const badge = this.atkL.node.parent!;
    const head = this.chain.head.node;
    const neck = this.chain.dragonBodyArray.at(-2)?.node ?? head;
    const isClimbing = head.world.y - neck.world.y > CLIMB;
    const { x, y } = this.node.toLocal(head.world);
    badge.active = head.active;
    badge.setPosition(x, y + (isClimbing ? DISTANCE_FROM_HEAD : -DISTANCE_FROM_HEAD));
    this.atkL.string = String(Math.round(this.shown.attack));
  }
}
