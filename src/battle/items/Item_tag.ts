import { Node, Skeleton, SkeletonData } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResKeeper } from '@/core/ResKeeper';
import { withParts } from '@/ui/withParts';
import { Logic_Game } from '../Logic_Game';

const SPEAKS = 3;
/**
 * Seconds between calls while the first head is far and once it is near, and the distance that counts as
 * near.
 */
const CALM = 8;
const ALARMED = 2;
const NEAR = 500;

/** A patient at the end of the path who calls for help, more often as the enemy comes near. */
export class Item_tag extends withParts(ResKeeper, { speakNode: Node, speakSkeleton: Skeleton }) {
  private alarmed = false;
  private showtime = SPEAKS;
  private cdTime = 0;

  override onEnable(): void {
    this.alarmed = false;
    this.speakNode.active = true;
    void this.dress(Logic_Game.getLevelData(Logic_Game.levelId)?.dragontagres || 1);
  }

  private async dress(skin: number): Promise<void> {
    const figure = await this._loadRes(BundleNames.Game, `ani/guigui/gui0${skin}`, SkeletonData);
    if (!figure || !this.isValid) return;
    this.speakSkeleton.data = figure;
    this.speakSkeleton.setAnimation('daiji', true);
  }

  override update(dt: number): void {
    if (!this.alarmed && this.isHeadNear()) {
      this.alarmed = true;
      this.cdTime = 0;
    }
    this.cdTime -= dt;
    if (this.cdTime > 0) return;
    this.showtime -= dt;
    this.speakNode.active = this.showtime > 0;
    if (this.showtime > 0) return;
    this.showtime = SPEAKS;
    this.cdTime = this.alarmed ? ALARMED : CALM;
  }

  private isHeadNear(): boolean {
    const head = Logic_Game.dragonView[0]?.nowHead?.world;
    const { x, y } = this.node.world;
    return head !== undefined && Math.hypot(head.x - x, head.y - y) < NEAR;
  }
}
