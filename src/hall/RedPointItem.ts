/*
 * Keeps a dot in step with `RedPointCtrl`. It recomputes on enabling, on receiving new types and
 * on a change event; it doesn't listen while disabled, so `onEnable` catches up on what it missed.
 */
import { Component, type Node } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { RedPointType } from '@/core/RedPointType';
import { RedPointCtrl } from './RedPointCtrl';

/** Shows its dot while any of its types is due. Without types the dot always shows: hide this node instead. */
export class RedPointItem extends Component {
  redPoints: readonly RedPointType[] = [];
  declare readonly redPointNode: Node;

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.MainRedPointChange, this.OnRedPointChange, this);
    this.Show();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.MainRedPointChange, this.OnRedPointChange, this);
  }

  SetRedPoint(types: readonly RedPointType[]): void {
    this.redPoints = types;
    this.Show();
  }

  Show(): void {
    const { redPoints } = this;
    // `some` stops at the first type that is due. The rule lookup can be passed bare because it
    // doesn't use `this`.
    this.redPointNode.active = redPoints.length === 0 || redPoints.some(RedPointCtrl.GetRedPointByType);
  }

  /**
   * An event without a type refreshes every listening item; one with a type, only the items that
   * list it.
   */
  private OnRedPointChange(type?: RedPointType): void {
    if (!type || this.redPoints.includes(type)) this.Show();
  }
}
