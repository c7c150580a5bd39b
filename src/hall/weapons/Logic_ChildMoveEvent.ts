import { Component, type Touch } from '@/engine';
import { UITools } from '@/ui/UITools';

type TouchHandler = (touch: Touch) => void;

/** Forwards its node's touches to its owner's handlers. */
export class Logic_ChildMoveEvent extends Component {
  private handlers: { [kind in Touch['kind']]?: TouchHandler } = {};
  private isForwarding = true;

  override onLoad(): void {
    UITools.addTouchEventListener(this.node, this.forward, this);
  }

  /** `touchUp` also receives cancelled touches; `touch.kind` tells them apart. */
  StartSet(touchStart?: TouchHandler, touchMove?: TouchHandler, touchUp?: TouchHandler): void {
    this.handlers = { start: touchStart, move: touchMove, end: touchUp, cancel: touchUp };
  }

  /** Despite the name, true turns forwarding on. */
  SetCantClick(isForwarding: boolean): void {
    this.unscheduleAll();
    this.isForwarding = isForwarding;
  }

  /** Drops all touches for a while. */
  SetDelayCantClick(seconds: number): void {
    this.SetCantClick(false);
    this.scheduleOnce(() => this.SetCantClick(true), seconds);
  }

  private forward(touch: Touch): void {
    if (this.isForwarding) this.handlers[touch.kind]?.(touch);
  }
}
