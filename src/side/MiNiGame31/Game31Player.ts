import { random, UPDATE } from '@/engine';
import type { Target } from '@/side/MiNiGameCommon/Fighter';
import { playAnimation } from '@/side/MiNiGameCommon/nodes';
import type { PotGate } from '@/side/MiNiGameCommon/pot/PotGate';
import { PotUnit } from '@/side/MiNiGameCommon/pot/PotUnit';
import type { Role } from '@/side/MiNiGameCommon/pot/roles';
import { MiNiGameMgr31 } from './MiNiGameMgr31';

const MIN_REACH = 10;
const MAX_REACH = 20;

/** A unit of the prop pot. It marches along its row, and spends itself in one strike at the opposite gate. */
export class Game31Player extends PotUnit {
  /** The current attack is on the gate. */
  private isAtkShan = false;

  override onLoad(): void {
    super.onLoad();
    const { onComplete } = this.MosterSp;
    this.MosterSp.onComplete = (animation) =>
      animation === 'gongji' && this.isAtkShan ? this.onDead() : onComplete?.(animation);
  }

  override init(role: Role, gate: PotGate): void {
    super.init(role, gate);
    this.isAtkShan = false;
    this.ProgressBarNode.node.active = true;
  }

  override onUpdate(dt: number): void {
    this.cooldownLeft -= dt;
    const target = this.findTarget();
    if (!target) {
      this.node.x += this.selfShan.forward * this.stats.speed * dt;
      playAnimation(this.MosterSp, 'zou', true);
    } else if (this.cooldownLeft <= 0) {
      this.isAtkShan ||= target === this.selfShan.targetShan;
      this.attack(target);
    }
  }

  /** Here the reach is the horizontal gap between two bodies, and "MosterSpeed" is the step per update. */
  protected override reachAndSpeed({ MosterSpeed }: Role) {
    return { reach: MIN_REACH + (MAX_REACH - MIN_REACH) * random.next(), speed: MosterSpeed / UPDATE };
  }

  protected override onGone(): void {
    if (!this.selfShan.isLeft) MiNiGameMgr31.Instance.dropItem(this.bodyNode.worldPosition);
    super.onGone();
  }

  /** The first enemy within reach, in order of placement; failing that, the gate if it is within reach. */
  private findTarget(): Target | null {
    const { targetShan } = this.selfShan;
    const { x } = this.node.world;
    const reach = this.selfWidth + this.stats.reach;
    for (const enemy of targetShan.units.members)
      if (Math.abs(enemy.node.world.x - x) - enemy.selfWidth < reach) return enemy;
    return Math.abs(targetShan.node.world.x - x) < reach ? targetShan : null;
  }
}
