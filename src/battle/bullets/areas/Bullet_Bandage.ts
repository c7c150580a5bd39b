import { random, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { abnormalType, BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import { LastingBullet } from '../LastingBullet';
import { anySegment } from '../spots';

const BLAST = 150;
/** The maximum random tilt in degrees, so that several plasters on one segment can be told apart. */
const ASKEW = 20;

/**
 * A plaster that sticks to a random segment and damages it continuously. With a perk, it explodes when it
 * comes off.
 */
export class Bullet_Bandage extends LastingBullet {
  /** Filled by the prefab. */
  spine!: Skeleton;

  private nowtag!: Segment;

  override onLoad(): void {
    super.onLoad();
    this.spine.onEvent = () => this.blast();
    this.spine.onComplete = (name) => {
      if (name === 'chuxian') this.spine.setAnimation('animation', true);
      else if (name === 'daiji') this.isCleanBullet();
    };
  }

  protected override begin(): void {
    super.begin();
    const target = anySegment();
    if (!target) return this.isCleanBullet();
    this.nowtag = target;
    this.node.worldPosition = target.nowTagNode!.world;
    this.node.angle = (2 * random.next() - 1) * ASKEW;
    this.spine.setAnimation('chuxian', false);
    AudioMgr.playEffect('launch_ckt');
  }

  override onUpdate(dt: number): void {
    const body = this.nowtag.nowTagNode;
    if (!body) return this.colliderCleanBullet();
    this.node.worldPosition = body.world;
    if (!this.isover && this.isHitDue(dt)) this.nowtag.beHitBy(this);
    this.stay(dt);
  }

  protected override onClose(): void {
    if (this.skill.skillbuffs.has(BuffType.创口贴变红)) {
      this.spine.setAnimation('daiji', false);
      AudioMgr.playEffect('atk_ckt2');
      return;
    }
    if (this.nowtag.nowTagNode) this.bulletHitBuffs(this.nowtag);
    this.isCleanBullet();
  }

  private blast(): void {
    const extra = this.skill.skillbuffs.first(BuffType.创口贴变红)!.value[0] / 100;
    for (const segment of Logic_Game.getScopeFenDuan(this.node.world, BLAST))
      segment.beHitBy(this, abnormalType.normal, false, extra);
  }
}
