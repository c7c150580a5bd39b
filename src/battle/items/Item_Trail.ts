import type { Node, Trail } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

/** The streak behind a bullet. */
export class Item_Trail extends ResKeeper {
  /** Filled by the prefab. */
  motion!: Trail;
  private tagnode: Node | null = null;

  /** The first three are the cells of a bullet's column `tuoweiinfo`. */
  init(width: number, fade: number, color: string, tagnode: Node): void {
    this.motion.width = width;
    this.motion.fade = fade;
    this.motion.color = color;
    this.tagnode = tagnode;
    this.onUpdate();
    this.motion.reset();
  }

  override onUpdate(): void {
    if (this.tagnode) this.node.worldPosition = this.tagnode.worldPosition;
  }
}
