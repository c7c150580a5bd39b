import type { Node, Trail } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

/** The streak behind a bullet. */
export class Item_Trail extends ResKeeper {
  /** Filled by the prefab. */
  motion!: Trail;
  /** Overrides the colour from the bullet's row. */
  hue: string | null = null;
  private tagnode: Node | null = null;

  /** The first three arguments come from the bullet's column `tuoweiinfo`. */
  init(width: number, fade: number, color: string, tagnode: Node): void {
    this.motion.width = width;
    this.motion.fade = fade;
    this.motion.color = this.hue ?? color;
    this.tagnode = tagnode;
    this.onUpdate();
    this.motion.reset();
  }

  override onUpdate(): void {
    if (this.tagnode) this.node.worldPosition = this.tagnode.world;
  }
}
