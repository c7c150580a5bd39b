import { Component, Skeleton } from '@/engine';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { distance, makeAngle } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

/** The length of the beam's skeleton at scale 1. */
export const BEAM_LENGTH = 400;
const DAMAGE_DELAY = 0.1;

/** The drone that lasers the boss. After its first shot the beam stays on the boss as an aiming line. */
export class Game47Drone extends withParts(Component, {
  /** The drone's body, its muzzle flash and the beam's impact. */
  wurenji: Skeleton,
  wurenji_tx: Skeleton,
  wurenji_hit: Skeleton,
  laserNode: Skeleton,
}) {
  /** Shows the drone. Every call adds one more shot per interval. */
  launch(): void {
    this.wurenji.node.active = true;
    this.wurenji.setAnimation('daiji', true);
    this.schedule(() => this.createLaser(), mgr.Instance.gameData.wrjspeed);
  }

  override update(): void {
    if (!this.laserNode.node.active) return;
    // The beam would otherwise go on sparking in the empty air where the boss has died.
    if (mgr.IsGameOver) this.laserNode.node.active = this.wurenji_hit.node.active = false;
    else this.aim();
  }

  private createLaser(): void {
    if (mgr.isHalted) return;
    mgr.playSound('Atk2');
    this.wurenji.setAnimation('gongji', false);
    playOnce(this.wurenji_tx);
    this.laserNode.node.active = this.wurenji_hit.node.active = true;
    this.laserNode.setAnimation('animation', false);
    this.aim();
    this.scheduleOnce(() => {
      const { hero, bossNode, weakness } = mgr.Instance;
      this.wurenji.setAnimation('daiji', true);
      bossNode.boosHit(hero.atk + hero.addAtk * weakness.pitchSuccess);
    }, DAMAGE_DELAY);
  }

  private aim(): void {
    const beam = this.laserNode.node;
    const target = this.node.convertFrom(mgr.Instance.bossNode.node);
    beam.scaleY = distance(target, beam) / BEAM_LENGTH;
    beam.angle = makeAngle(target, beam);
    this.wurenji_hit.node.position = target;
  }
}
