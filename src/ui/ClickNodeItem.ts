import { Component, type Skeleton } from '@/engine';
import { ClickNodeManager } from './ClickNodeManager';

/** A sparkle under a finger: it plays once, and returns to its pool. */
export class ClickNodeItem extends Component {
  declare readonly effectSpine: Skeleton;

  override onLoad(): void {
    this.effectSpine.onComplete = () => ClickNodeManager.putNode(this.node);
  }

  override onEnable(): void {
    this.effectSpine.setAnimation('animation', false);
  }
}
