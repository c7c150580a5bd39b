import { Collider, Component, point, random, tween, type Node, type Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const CRIT_FACTOR = 2;
const SHAKE_PIXELS = 10;

/** How critical-hit numbers appear: the heights above the hit at which they may start, and how far they rise. */
export interface CritStyle {
  readonly heights: readonly number[];
  readonly rise: number;
}

/** A monster or an ice block: it has HP, and shakes when a bullet or a pellet hits it. */
export abstract class Game48Target extends Component {
  hp = 0;

  protected abstract readonly critStyle: CritStyle;
  private isShaking = false;

  /** The part that shakes. */
  protected abstract get body(): Node;
  /** Called after every hit, the fatal one included. */
  protected abstract onDamaged(): void;

  get isDead(): boolean {
    return this.hp === 0;
  }

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) => {
      if (other.group === 'bridgeShot' && !this.isDead) this.onShot(other);
    });
  }

  onHit(damage: number): void {
    this.shake();
    this.hp = Math.max(0, this.hp - damage);
    this.onDamaged();
  }

  protected revive(hp: number): void {
    this.hp = hp;
    this.isShaking = false;
    this.body.x = 0;
  }

  private onShot(shot: Collider): void {
    const { squad, sparks, playerData } = mgr.Instance;
    const bullet = StraightBullet.of(shot);
    // A pellet flies on, and never scores a critical hit.
    if (!bullet) return this.onHit(playerData.Fahai_atk);
    const isCrit = 100 * random.next() < squad.comb;
    const damage = squad.attack * (isCrit ? CRIT_FACTOR : 1);
    sparks.play('baozha', bullet.node.world);
    if (isCrit) this.showCrit(damage, bullet.node.world);
    bullet.countHit(squad.bite);
    this.onHit(damage);
  }

  private showCrit(damage: number, { x, y }: Readonly<Point>): void {
    const { heights, rise } = this.critStyle;
    const offset = CommonUtils.limit(-15, 15);
    const at = point(x + offset, y + ArrayUtils.randomArrayOne(heights)!);
    const motion = { seconds: 0.5, fromScale: 0.5, toScale: 1.8, rise, drift: -offset };
    mgr.Instance.hitNumbers.showNumber(formatHit(damage), at, motion);
  }

  private shake(): void {
    if (this.isShaking) return;
    this.isShaking = true;
    tween(this.body)
      .to(0.2, { x: SHAKE_PIXELS })
      .set({ x: 0 })
      .call(() => (this.isShaking = false))
      .start();
  }
}
