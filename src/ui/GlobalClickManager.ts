import { Component, type Point, type Touch } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ClickNodeManager } from './ClickNodeManager';

/** Lies over all screens and answers every touch outside a battle with a sparkle. It keeps no touch for itself. */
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
