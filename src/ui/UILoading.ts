import { BlockInput, Component, stopTweens, tween, type Label, type Node, type Size } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { opacityOf } from './opacityOf';

/** The opening in the cover: out of sight, and none. */
const OPEN = { width: 3300, height: 3470 };
const CLOSED = { width: 0, height: 0 };
export const IRIS_SECONDS = 0.35;
/** What is over sooner needs no spinner: screens don't flicker. */
const GRACE = 0.2;
/** Whoever has raised the overlay has forgotten it by then. */
const LONGEST = 30;

/**
 * The overlay while something is being prepared. With the spinner it darkens the screen and comes and goes at once;
 * as an iris it closes over the screen, and later opens again.
 */
export class UILoading extends Component {
  declare readonly loadLb: Label;
  declare readonly maskTransform: Size;
  /** The ring on the edge of the opening; always as large as the mask. */
  declare readonly rim: Size;
  declare readonly spineNode: Node;
  /** What the iris is made of, and what lies under the spinner. */
  declare readonly cover: Node;
  declare readonly dim: Node;

  maxnumber = 100;
  pronumber = 0;
  /** Where the last iris went: true for closed. */
  isShow = false;
  isTweenTime = false;
  /** The iris that was asked for while another one ran. */
  private next: boolean | null = null;

  override onEnable(): void {
    this.pronumber = 0;
    this.loadLb.string = '0%';
  }

  override update(): void {
    this.pronumber += 0.5;
    const share = Math.round((this.pronumber / this.maxnumber) * 100);
    this.loadLb.string = share > 100 ? '' : `${share}%`;
  }

  SetIsShow(spinner: boolean, show: boolean): void {
    this.unschedule(this.forgotten);
    if (show) this.scheduleOnce(this.forgotten, LONGEST);
    // Nobody taps what he can't see; an iris that opens is no longer in the way.
    this.getComponent(BlockInput)!.enabled = show;
    this.spineNode.active = spinner;
    if (spinner) this.spin(show);
    else this.iris(show);
  }

  /** It takes the place of an iris that is still moving, and stays over one that has closed. */
  private spin(show: boolean): void {
    const covered = this.node.active && this.cover.active && this.isShow;
    stopTweens(this.maskTransform);
    stopTweens(this.rim);
    this.rim.setSize(0, 0);
    this.isTweenTime = false;
    this.next = null;
    this.isShow &&= show;
    this.maskTransform.setSize(...sizeOf(show ? CLOSED : OPEN));
    if (show && !covered) {
      this.cover.active = false;
      this.dim.active = true;
      if (!this.node.active) this.comeSlowly();
    }
    this.node.active = show;
  }

  private iris(show: boolean): void {
    this.loadLb.node.scale = show ? 1 : 0;
    if (this.isTweenTime) {
      this.next = show === this.isShow ? null : show;
      return;
    }
    this.isShow = show;
    // There is nothing to open.
    if (!show && !this.node.active) return;
    this.node.active = true;
    opacityOf(this.node, 255);
    this.cover.active = true;
    this.dim.active = false;
    this.isTweenTime = true;
    const { maskTransform } = this;
    maskTransform.setSize(...sizeOf(show ? OPEN : CLOSED));
    this.rim.setSize(maskTransform.width, maskTransform.height);
    tween(this.rim, this)
      .to(IRIS_SECONDS, show ? CLOSED : OPEN)
      .start();
    tween(maskTransform, this)
      .to(IRIS_SECONDS, show ? CLOSED : OPEN)
      .call(() => this.irisOver())
      .start();
  }

  private irisOver(): void {
    if (!this.isShow) this.node.active = false;
    this.isTweenTime = false;
    const { next } = this;
    this.next = null;
    if (next !== null) this.iris(next);
  }

  private comeSlowly(): void {
    tween(opacityOf(this.node, 0), this).delay(GRACE).to(0.15, { opacity: 255 }).start();
  }

  private readonly forgotten = (): void => {
    LogMgr.warn(`Nobody has lowered the loading overlay for ${LONGEST} s`);
    this.SetIsShow(true, false);
  };
}

const sizeOf = ({ width, height }: typeof OPEN) => [width, height] as const;
