import { Node, random, Skeleton, type BoxCollider, type Collider } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import type { BulletLayer } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import { LastingBullet } from '../LastingBullet';

/** The collider size of each form. */
const BUBBLE = [40, 40] as const;
const PUDDLE = [130, 70] as const;
const VORTEX = [130, 130] as const;
/** The height above the bottom edge at which it bounces, and the radius of its burst. */
const FLOOR = 150;
const BURST_RADIUS = 150;

/**
 * A random angle well off the axes, so that it crosses the screen. It only points down if chains can be below
 * the player.
 */
function anyDiagonal(): number {
  const steep = CommonUtils.limitInteger(20, 70);
  const angle = random.next() < 0.5 ? steep : 180 - steep;
  return Logic_Game.isPlayerInMiddle && random.next() < 0.5 ? -angle : angle;
}

/**
 * A bubble that bounces off segments and screen edges a limited number of times, then bursts. With perks it
 * leaves a puddle or a vortex, which periodically damages all that it touches.
 */
export class Bullet_ZhongDu extends withParts(LastingBullet, {
  /** The bubble. */
  bullet: Skeleton,
  /** The vortex. */
  duNode: Skeleton,
  /** The puddle. */
  duNode2: Node,
}) {
  /** Set by the prefab: the collider that all three share. */
  box!: BoxCollider;

  override readonly layer: BulletLayer = 2;

  private tancount = 0;
  /** True once the bubble has burst. */
  private isfei = false;

  override onLoad(): void {
    super.onLoad();
    this.bullet.onEvent = () => this.hitAround(BURST_RADIUS);
    this.bullet.onComplete = (name) => {
      if (name === 'play') this.leaveBehind();
      else if (name === 'tan') this.bullet.setAnimation('idle', true);
    };
    this.duNode.onComplete = (name) => {
      if (name === 'chuxian') this.duNode.setAnimation('daiji', true);
      else if (name === 'xiaoshi') this.isCleanBullet();
    };
  }

  protected override begin(): void {
    super.begin();
    this.angle = anyDiagonal();
    const more = this.skill.skillbuffs.first(BuffType.子弹弹射效果)?.value[0] ?? 0;
    this.tancount = this.bulletData.ohtervalue[2] + more;
    this.isfei = false;
    this.wear(this.bullet.node, BUBBLE);
    this.bullet.setAnimation('idle', true);
    AudioMgr.playEffect('launch_xds');
  }

  override onUpdate(dt: number): void {
    if (this.isover) return;
    if (this.isfei) {
      this.hitTouched(dt);
      this.stay(dt);
      return;
    }
    this.onLockAangleMove(this.angle, dt, false);
    if (this.bounce(this.node, FLOOR)) this.spendBounce();
    if (this.tancount > 0) return;
    this.isfei = true;
    this.bullet.setAnimation('play', false);
    AudioMgr.playEffect('atk_shuibao');
  }

  override onBeginContact(_self: Collider, body: Collider): void {
    const segment = this.isclean ? null : this.activeBullets.isBegin(body);
    if (!segment) return;
    // Bounce first, because the hit may remove the body.
    if (!this.isfei) this.bounceOff(body.node);
    segment.beHitBy(this);
  }

  private bounceOff({ world: body }: Node): void {
    const { x, y } = this.node.world;
    this.angle = Math.abs(body.x - x) > Math.abs(body.y - y) ? 180 - this.angle : -this.angle;
    this.spendBounce();
  }

  private spendBounce(): void {
    this.tancount--;
    this.bullet.setAnimation('tan', false);
  }

  private leaveBehind(): void {
    const { skillbuffs } = this.skill;
    if (skillbuffs.has(BuffType.击中出毒漩涡)) {
      this.wear(this.duNode.node, VORTEX);
      this.duNode.setAnimation('chuxian', false);
      AudioMgr.playEffect('atk_xuanwo');
    } else if (skillbuffs.has(BuffType.击中出毒水)) this.wear(this.duNode2, PUDDLE);
    else return this.isCleanBullet();
    Logic_Game.renderView!.removeBulletLayout(this.node, true, 1);
  }

  private wear(look: Node, [width, height]: readonly [number, number]): void {
    for (const one of this.node.children) one.active = one === look;
    this.box.setSize(width, height);
  }

  protected override onClose(): void {
    if (this.duNode.node.active) this.duNode.setAnimation('xiaoshi', false);
    else super.onClose();
  }
}
