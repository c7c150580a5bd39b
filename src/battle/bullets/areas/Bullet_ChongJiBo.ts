import { Node, random } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import type { Segment } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import type { BaseSkill } from '../../skills/BaseSkill';
import type { FrostArgs } from '../../skills/SkillChongJiBo';
import { LastingBullet } from '../LastingBullet';
import { anySegment, stretch } from '../spots';

/** The beam's length at scale 1. */
const LENGTH = 450;
/** The sounds of beams that start together are spread over this many seconds. */
const RIPPLE = 0.5;

/** A freezing beam from a tank to a random segment. It picks another target when that one dies. */
export class Bullet_ChongJiBo extends withParts(LastingBullet<BaseSkill, FrostArgs>, {
  /** The beam. */
  chongjibo: Node,
  /** The frost where it ends. */
  diandian: Node,
}) {
  private nowtag: Segment | null = null;

  protected override begin(): void {
    super.begin();
    Logic_Game.gamePlayer!.gongjiChongJi(this.otherArgs.tank);
    this.scheduleOnce(this.hiss, random.next() * RIPPLE);
    this.lock();
  }

  override onUpdate(dt: number): void {
    const target = this.lock();
    if (target && this.isHitDue(dt)) {
      target.beHitBy(this);
      this.addJianShu(target);
    }
    this.stay(dt);
  }

  /** Aims at the target, or hides the beam if there is none. */
  private lock(): Segment | null {
    if (!this.nowtag?.nowTagNode) this.nowtag = anySegment();
    const body = this.nowtag?.nowTagNode;
    this.chongjibo.active = this.diandian.active = !!body;
    if (!body) return null;
    this.node.worldPosition = this.otherArgs.tank.node.children[0].world;
    this.diandian.worldPosition = body.world;
    stretch(this.chongjibo, LENGTH, body.world);
    // The beam thickens in proportion to its length.
    this.chongjibo.scaleY = this.chongjibo.scaleX;
    return this.nowtag;
  }

  private hiss(): void {
    AudioMgr.playEffect('wq_yedanji');
  }

  protected override end(): void {
    this.nowtag = null;
    Logic_Game.gamePlayer!.shoujiChongJi(this.otherArgs.tank);
  }
}
