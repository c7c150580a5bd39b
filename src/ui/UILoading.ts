import { BlockInput, Component, isArriving, Node, Size, stopTweens, tween, type Label } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { LogMgr } from '@/core/LogMgr';
import { opacityOf } from './opacityOf';
import { withParts } from './withParts';

/** The size of the iris when it is fully open, and when it is closed. */
const OPEN = { width: 3300, height: 3470 };
const CLOSED = { width: 0, height: 0 };
export const IRIS_SECONDS = 0.35;
/** The spinner only appears after this many seconds, so that quick loads don't flicker. */
const GRACE = 0.2;
/** After this many seconds the overlay hides itself, in case its caller forgot to. */
const TIMEOUT_SECONDS = 30;

/**
 * The loading overlay. In spinner mode it dims the screen and appears instantly. In iris mode it closes over
 * the screen, and later opens again.
 */
export class UILoading extends withParts(Component, {
  /** The ring on the edge of the opening; always as large as the mask. */
  rim: Size,
  /** The dimming behind the spinner. */
  dim: Node,
}) {
  declare readonly loadLb: Label;
  declare readonly maskTransform: Size;
  declare readonly spineNode: Node;
  /** The iris. */
  declare readonly cover: Node;

  maxnumber = 100;
  pronumber = 0;
  /** True if the last iris animation was a closing one. */
  isShow = false;
  isTweenTime = false;
  /** The iris state requested while another animation was running. */
  private next: boolean | null = null;

  override onEnable(): void {
    this.pronumber = 0;
    this.loadLb.string = '0%';
  }

  override update(): void {
    // The caller is still waiting for its download, which may take any time, and so may the player over the retry dialog.
    if ((Downloads.isBlocking || isArriving()) && this.getComponent(BlockInput)!.enabled) this.startTimeout();
    this.pronumber += 0.5;
    const share = Math.round((this.pronumber / this.maxnumber) * 100);
    this.loadLb.string = share > 100 ? '' : `${share}%`;
  }

  SetIsShow(spinner: boolean, show: boolean): void {
    if (show) this.startTimeout();
    else this.unschedule(this.forgotten);
    // Block taps while the screen is covered, but not while the iris opens.
    this.getComponent(BlockInput)!.enabled = show;
    this.spineNode.active = spinner;
    if (spinner) this.spin(show);
    else this.iris(show);
  }

  /** The spinner replaces a moving iris, and appears on top of a closed one. */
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

  private startTimeout(): void {
    this.unschedule(this.forgotten);
    this.scheduleOnce(this.forgotten, TIMEOUT_SECONDS);
  }

  private comeSlowly(): void {
    tween(opacityOf(this.node, 0), this).delay(GRACE).to(0.15, { opacity: 255 }).start();
  }

  private readonly forgotten = (): void => {
    LogMgr.warn(`The loading overlay was not hidden within ${TIMEOUT_SECONDS} s`);
    this.SetIsShow(true, false);
  };
}

const sizeOf = ({ width, height }: typeof OPEN) => [width, height] as const;
