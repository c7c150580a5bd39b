import { Collider, Component, Node, Skeleton } from '@/engine';
import { flashWhite, playAnimation } from '@/side/MiNiGameCommon/nodes';
import { StraightBullet } from '@/side/MiNiGameCommon/StraightBullet';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

/** Pixels per second. */
const WALK_SPEED = 50;
const WALK_RANGE = 200;
const ROAR_SECONDS = 1;
/** The boss is under fire nearly all the time, and a full flash would leave it white. */
const FLASH = { seconds: 0.25, strength: 0.3 };

/** Walk, flinch, roar, attack and death. The skeleton has one animation of each per phase: "zou1", "zou2". */
type Move = 'zou' | 'shouji' | 'hou' | 'gongji' | 'si';

/** The boss. It walks across the top of the field, roars out the minions and throws at the hero's row. */
export class MiNiGame47Boss extends withParts(Component, {
  bossSp: Skeleton,
  /** The point from which the ball is thrown. */
  initBallNode: Node,
}) {
  /** Positive to the right; 0 while the boss winds up. */
  moveSpeed = WALK_SPEED;

  private move: Move = 'zou';

  override onLoad(): void {
    this.play('zou');
    this.bossSp.onComplete = () => this.move === 'shouji' && this.play('zou');
    this.getComponent(Collider)!.on('begin', (_self, other) => {
      const root = mgr.Instance;
      root.consume(StraightBullet.of(other)!);
      this.boosHit(root.hero.damage);
    });
  }

  override update(dt: number): void {
    if (!mgr.Instance.isReady || mgr.isHalted) return;
    this.node.x += this.moveSpeed * dt;
    if (this.moveSpeed !== 0 && Math.abs(this.node.x) >= WALK_RANGE)
      this.moveSpeed = -Math.sign(this.node.x) * WALK_SPEED;
  }

  /** Takes a hit. A roar or an attack is not interrupted. */
  boosHit(damage: number): void {
    mgr.Instance.bossHp -= damage;
    if (this.move === 'zou' || this.move === 'shouji') this.play('shouji');
    if (this.bossSp.flash === 0) flashWhite(this.bossSp, FLASH.seconds, FLASH.strength);
  }

  /** Starts the periodic area attack. */
  boosAtk(): void {
    this.schedule(this.bossAtkState, mgr.Instance.gameData.Bossattack_CD[1]);
  }

  /** Ends the attacks. One that is under way still lands. */
  closeAtk(): void {
    this.unschedule(this.bossAtkState);
  }

  /** Roars, then calls `then`. */
  hou(then: () => void): void {
    this.play('hou');
    this.scheduleOnce(() => {
      if (this.move === 'hou') this.play('zou');
      then();
    }, ROAR_SECONDS);
  }

  die(): void {
    this.getComponent(Collider)!.enabled = false;
    this.play('si');
  }

  private bossAtkState(): void {
    if (mgr.isHalted) return;
    this.moveSpeed = 0;
    this.play('gongji');
    mgr.Instance.aoeNode.showAoe(() => {
      this.moveSpeed = WALK_SPEED;
      this.play('zou');
    });
  }

  private play(move: Move): void {
    if (this.move === 'si') return;
    this.move = move;
    playAnimation(this.bossSp, `${move}${mgr.Instance.bossHpIndex + 1}`, move === 'zou');
  }
}
