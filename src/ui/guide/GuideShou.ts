import { Node, Skeleton, stopTweens, type Touch } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { withParts } from '../withParts';
import { GuideCtrl } from './GuideCtrl';

/** The finger that taps where the player is to tap. Its tip is the node's position. */
export class GuideShou extends withParts(ResKeeper, { shouNode: Node }) {
  /** True for a finger from the controller's pool, false for the overlay's own. */
  lent = true;

  private watched: Node | null = null;

  override onEnable(): void {
    if (this.lent) EventMgr.addEventListener(EVENT_TYPE.HideGuideShow, this.CloseThis, this);
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.HideGuideShow, this.CloseThis, this);
  }

  StartSet(): void {
    stopTweens(this.node);
    this.shouNode.getComponent(Skeleton)!.setAnimation('animation', true);
  }

  CloseThis(): void {
    GuideCtrl.RecycleOneShou(this.node);
  }

  /** Uses "finger" events, because a button in that node stops normal touch events. */
  closeOnTouchOf(node: Node | null): void {
    this.watched?.off('finger', this.onFinger, this);
    this.watched = node;
    node?.on('finger', this.onFinger, this);
  }

  private onFinger(touch: Touch): void {
    if (touch.kind === 'start') this.CloseThis();
  }
}
