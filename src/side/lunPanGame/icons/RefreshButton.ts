import { Component, Label, Node } from '@/engine';
import { ADMgr } from '@/platform/ADMgr';
import { withParts } from '@/ui/withParts';

const REFRESH_VIDEO = '副本刷新子弹';

/** A dungeon's refresh. The first one of a battle is free, and a limited number of further ones cost a video. */
export class RefreshButton extends withParts(Component, {
  freeIcon: Node,
  shuaXinVideoIcon: Node,
  shuaxinCountLabel: Label,
}) {
  /** The paid refreshes used; -1 while the free one is unused. */
  resetCount = -1;

  private paidLimit = 0;

  /** `refresh` returns false if the board has closed before the video was reported; that refresh isn't counted. */
  init(paidLimit: number, refresh: () => boolean): void {
    this.paidLimit = paidLimit;
    const use = () => {
      if (!this.isValid || !refresh()) return false;
      this.resetCount++;
      this.show();
      return true;
    };
    this.node.on('click', () => {
      if (this.resetCount < 0) return void use();
      ADMgr.addVideoNode(this.node, REFRESH_VIDEO);
      void ADMgr.showRewardedVideo(REFRESH_VIDEO, use);
    });
  }

  show(): void {
    const { resetCount, paidLimit } = this;
    const isFree = resetCount < 0;
    const left = ADMgr.usesLeft(REFRESH_VIDEO, paidLimit - resetCount);
    this.node.active = isFree || left > 0;
    this.freeIcon.active = isFree;
    this.shuaXinVideoIcon.active = !isFree;
    this.shuaxinCountLabel.string = isFree ? '' : `(${left}/${paidLimit})`;
  }
}
