import { Component, tween, type Digits, type Node } from '@/engine';

const HEIGHT_ABOVE_HEAD = 84;

/** The badge over the chain's head that shows its attack. */
export class DragonAtkL extends Component {
  /** Set by the prefab. The label's parent is the badge. */
  head!: Node;
  atkL!: Digits;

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
    const { x, y } = this.node.toLocal(this.head.world);
    badge.active = this.head.active;
    badge.setPosition(x, y + HEIGHT_ABOVE_HEAD);
    this.atkL.string = String(Math.round(this.shown.attack));
  }
}
