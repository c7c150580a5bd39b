import { Opacity, type Node } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

/** Out of sight, until there is a body to follow. */
const AWAY = -2000;

/** Sits on a body of a chain. Its layer and that of the bodies share one space. */
export abstract class Rider extends ResKeeper {
  private nowTagNode: Node | null = null;

  updateTagNode(body: Node | null, visible: boolean): void {
    this.nowTagNode = body;
    this.node.getComponent(Opacity)!.opacity = visible ? 255 : 0;
  }

  override onUpdate(): void {
    const { nowTagNode: body } = this;
    if (body) this.node.setPosition(body.x, body.y);
  }

  protected wait(): void {
    this.updateTagNode(null, false);
    this.node.setPosition(AWAY, AWAY);
  }
}
