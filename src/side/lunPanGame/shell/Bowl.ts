import { stopTweens, tween, type Node, type Point } from '@/engine';
import { opacityOf } from '@/ui/opacityOf';
import { Slot } from '../icons/Slot';

const COVER_SECONDS = 0.5;
/** The height from which the bowl comes down. */
const LIFT = 80;
/** The height of the control point of a swap's arc. */
const ARC = 80;

/** A saucer with its bowl. It carries its icon through the shuffle. */
export class Bowl extends Slot {
  /** Set by the prefab: the closed bowl, the lifted one, the button that picks it, and its afterimage. */
  gaizi!: Node;
  gaizikai!: Node;
  pickBtn!: Node;
  afterimage!: Node;

  /** Shows the lifted bowl above the icon. */
  open(): void {
    this.uncover();
    this.gaizikai.active = true;
  }

  /** Shows the icon with no bowl at all. */
  uncover(): void {
    this.allowPick(false);
    this.gaizi.active = false;
    this.holder.active = true;
  }

  cover(): void {
    this.gaizikai.active = false;
    this.gaizi.active = true;
    this.gaizi.y = LIFT;
    tween(opacityOf(this.gaizi, 0)).to(COVER_SECONDS, { opacity: 255 }).start();
    // Hiding the icon makes sure that no edge of it gives the bowl away.
    tween(this.gaizi)
      .to(COVER_SECONDS, { y: 0 }, { easing: 'quadIn' })
      .call(() => (this.holder.active = false))
      .start();
  }

  reveal(then: () => void): void {
    this.holder.active = true;
    tween(opacityOf(this.gaizi)).to(COVER_SECONDS, { opacity: 0 }).call(then).start();
  }

  allowPick(canPick: boolean): void {
    this.pickBtn.active = canPick;
    stopTweens(this.gaizi);
    this.gaizi.scale = 1;
    if (canPick) tween(this.gaizi).to(1, { scale: 1.1 }).to(1, { scale: 1 }).forever().start();
  }

  /** Moves to another place along an arc: behind the other bowls going right, in front of them going left. */
  swingTo(to: Readonly<Point>, seconds: number, hasAfterimage: boolean): void {
    const { node, afterimage } = this;
    const { x, y } = node;
    const goesRight = to.x > x;
    const onUpdate = (_: object, t: number) => {
      const { x: lastX, y: lastY } = node;
      node.setPosition(x + (to.x - x) * t, y + 2 * (1 - t) * t * (goesRight ? ARC : -ARC));
      afterimage.setPosition(lastX - node.x, lastY - node.y);
    };
    node.siblingIndex = goesRight ? 0 : Infinity;
    afterimage.active = hasAfterimage;
    tween(this).to(seconds, {}, { onUpdate }).start();
  }

  /** Ends a swing exactly on its place, whether or not it has finished. */
  settle(at: Readonly<Point>): void {
    stopTweens(this);
    this.node.position = at;
    this.afterimage.active = false;
  }
}
