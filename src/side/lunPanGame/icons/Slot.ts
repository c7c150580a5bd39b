import { Component, type Node } from '@/engine';
import type { IconBullet } from './IconBullet';

/** A place that holds one icon from turn to turn. The icon is a child of `holder`, and so moves with it. */
export class Slot extends Component {
  /** Set by the prefab. */
  holder!: Node;
  /** An icon released closer than this lands here. */
  reach = 150;
  /** The angle of the icon's frame. */
  frameAngle = 0;

  icon: IconBullet | null = null;

  put(icon: IconBullet | null): void {
    this.icon = icon;
    if (!icon) return;
    this.holder.addChild(icon.node).setPosition(0, 0);
    icon.SetIsDressUp(true, this.frameAngle);
  }
}
