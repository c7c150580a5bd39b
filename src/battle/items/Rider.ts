import { Opacity, type Node } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

/** An offscreen position, used until there is a body to follow. */
const AWAY = -2000;

/** Follows a chain body. Its layer must have the same transform as the bodies' layer. */
export class Rider extends ResKeeper {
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
