import type { Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { abnormalType } from '../../Const_Game';
import type { Segment, SegmentStatus } from '../../contracts';
import { LastingBullet } from '../LastingBullet';

const MARK: SegmentStatus = { isjihuo: true, value: 0 };

const hasFreeBox = (segment: Segment): boolean =>
  segment.nowTagNode !== null && segment.nowBoxNode !== null && !segment.isHaveAbnormal(abnormalType.behit);

/** A thundercloud that hovers over one segment, preferably one with a chest, and strikes it repeatedly. */
export class Bullet_MoGuYun extends LastingBullet {
  /** Filled by the prefab. */
  dianji!: Skeleton;

  private nowfenduan: Segment | null = null;

  override onLoad(): void {
    super.onLoad();
    this.dianji.onComplete = (name) => {
      if (name === 'xioashi') this.isCleanBullet();
      else if (name !== 'daiji') this.dianji.setAnimation(this.isover ? 'xioashi' : 'daiji');
    };
  }

  protected override begin(): void {
    super.begin();
    this.dianji.setAnimation('chuxian', false);
    this.follow();
  }

  override onUpdate(dt: number): void {
    if (this.isover) return;
    const target = this.follow();
    if (this.isHitDue(dt) && target) this.strike(target);
    this.stay(dt);
  }

  /** The cloud never retargets: it leaves when its target dies. */
  private follow(): Segment | null {
    const target = (this.nowfenduan ??= this.getBoxTag());
    if (!target) return null;
    if (!target.nowTagNode) {
      this.colliderCleanBullet();
      return null;
    }
    // Renew the mark every time, because another cloud that leaves this segment removes it.
    target.addAbnormal(abnormalType.behit, MARK);
    this.node.worldPosition = target.nowTagNode.world;
    return target;
  }

  /**
   * In the nearest chain, the first segment with a chest that no other cloud has marked, or else the first
   * segment.
   */
  private getBoxTag(): Segment | null {
    const first = this.getArrTag(0);
    return first?.nowParent.fenduanObject.find(hasFreeBox) ?? first;
  }

  private strike(target: Segment): void {
    AudioMgr.playEffect('atk_leiyun');
    this.dianji.setAnimation('gongji', false);
    target.beHitBy(this);
    this.addAtkOneTagCount(target);
  }

  /** A strike in progress finishes first. */
  protected override onClose(): void {
    if (this.dianji.animation !== 'gongji') this.dianji.setAnimation('xioashi', false);
  }

  protected override end(): void {
    this.nowfenduan?.removeAbnormal(abnormalType.behit);
    this.nowfenduan = null;
  }
}
