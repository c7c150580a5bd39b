import { Node, Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import type { SkillChuChangQi } from '../../skills/SkillChuChangQi';
import { BaseBullet } from '../BaseBullet';
import { stretch } from '../spots';

/** The bolt's length at scale 1. */
const LENGTH = 1300;
/** Seconds until it strikes. */
const STRIKE = 0.1;

/** A bolt from the muzzle to a random segment of the nearest chain, from which chain lightning jumps on. */
export class Bullet_ChuChanQi extends withParts(BaseBullet<SkillChuChangQi>, {
  /** The bolt. */
  ani: Skeleton,
  /** The ball where it ends. */
  dianqiu: Node,
}) {
  private attacktag!: Segment;

  override onLoad(): void {
    super.onLoad();
    this.ani.onComplete = () => this.isCleanBullet();
  }

  protected override begin(): void {
    const target = this.getArrTag();
    if (!target) return this.isCleanBullet();
    this.attacktag = target;
    this.node.angle = 0;
    this.onUpdate();
    this.ani.setAnimation('xian', false);
    this.scheduleOnce(this.startAttack, STRIKE);
    AudioMgr.playEffect('atk_ccy');
  }

  /** Both ends follow their nodes. If the target has died, that end stays where it is. */
  override onUpdate(): void {
    const end = this.attacktag.nowTagNode?.world ?? this.dianqiu.worldPosition;
    this.node.worldPosition = this.skill.sendNode.world;
    this.dianqiu.worldPosition = end;
    stretch(this.ani.node, LENGTH, end);
  }

  private startAttack(): void {
    const { attacktag: target, skill } = this;
    if (!target.nowTagNode) return this.isCleanBullet();
    target.beHitBy(this);
    this.bulletHitBuffs(target);
    skill.sendLineLeiBullet(target, this.dianqiu.worldPosition, skill.skillbuffs.sum(BuffType.穿透次数) || 1);
  }
}
