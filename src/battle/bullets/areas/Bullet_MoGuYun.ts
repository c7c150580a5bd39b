import type { Skeleton } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { abnormalType } from '../../Const_Game';
import type { Segment, SegmentStatus } from '../../contracts';
import { LastingBullet } from '../LastingBullet';

const MARK: SegmentStatus = { isjihuo: true, value: 0 };

const hasFreeBox = (segment: Segment): boolean =>
  segment.nowTagNode !== null && segment.nowBoxNode !== null && !segment.isHaveAbnormal(abnormalType.behit);

/** A thunder cloud: it stays over one segment, with a box if it can, and strikes it again and again. */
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

  /** It never changes its target: when that is gone, so is the cloud. */
  private follow(): Segment | null {
    const target = (this.nowfenduan ??= this.getBoxTag());
    if (!target) return null;
    if (!target.nowTagNode) {
      this.colliderCleanBullet();
      return null;
    }
    // Again and again: a cloud that leaves the same segment takes the mark along.
    target.addAbnormal(abnormalType.behit, MARK);
    this.node.worldPosition = target.nowTagNode.world;
    return target;
  }

  /** Of the nearest chain: the foremost box that no other cloud is after, else its foremost segment. */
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

  /** Its last strike is seen to the end first. */
  protected override onClose(): void {
    if (this.dianji.animation !== 'gongji') this.dianji.setAnimation('xioashi', false);
  }

  protected override end(): void {
    this.nowfenduan?.removeAbnormal(abnormalType.behit);
    this.nowfenduan = null;
  }
}
