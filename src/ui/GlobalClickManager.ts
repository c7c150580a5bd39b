import { Component, type Point, type Touch } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ClickNodeManager } from './ClickNodeManager';

/** Covers all screens and shows a sparkle for every touch outside a battle. It passes all touches on. */
export class GlobalClickManager extends Component {
  override onLoad(): void {
    this.node.on('touchstart', this.onclickstart, this);
  }

  private onclickstart(touch: Touch): void {
    LogMgr.debug('GlobalClickManager screen location', touch.position);
    touch.passOn();
    if (!GameGlobalVariable.isGameTime) void this.sparkle(touch.position);
  }

  private async sparkle(at: Point): Promise<void> {
    const effect = await ClickNodeManager.GetEffectNode();
    if (!effect) return;
    if (this.isValid) this.node.addChild(effect).worldPosition = at;
    else ClickNodeManager.putNode(effect);
  }
}
