import { Component, Node, RADIANS } from '@/engine';
import { rotateVector } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { LunPanMgr } from '../LunPanMgr';
import { Projectile } from './Projectile';
import type { ShotTarget } from './ShotTarget';
import type { Skill } from './skills';

/** Fires shots and casts skills. Its node marks the muzzle, and the node's angle is the line of fire. */
export class Cannon extends withParts(Component, {
  /** The layer of the projectiles. */
  bulletFather: Node,
  fieldCentre: Node,
}) {
  /** Set by the mode. */
  target!: ShotTarget;

  /** `offset` shifts the shot across the line of fire. With `aimAt`, it flies towards that node. */
  shoot(prefab: string, damage: number, offset = 0, aimAt?: Node): void {
    const from = this.node.world;
    const angle = aimAt
      ? Math.atan2(aimAt.world.y - from.y, aimAt.world.x - from.x) / RADIANS
      : this.node.angle;
    this.launch(prefab, damage, this.node, angle, offset);
  }

  /** Returns the seconds until the turn may go on. */
  cast(skill: Skill, damage: number): number {
    const { prefab, sound, soundDelay = 0, isCentred, isAimed, repeat } = skill;
    const launch = () =>
      this.launch(prefab, damage, isCentred ? this.fieldCentre : this.node, isAimed ? this.node.angle : 0);
    if (repeat) this.schedule(launch, repeat.interval, repeat.count - 1);
    else launch();
    this.scheduleOnce(() => LunPanMgr.playCue(sound), soundDelay);
    return skill.wait;
  }

  private launch(prefab: string, damage: number, from: Node, angle: number, offset = 0): void {
    const { x, y } = this.bulletFather.convertFrom(from);
    const shift = rotateVector({ x: 0, y: offset }, angle);
    const node = LunPanMgr.spawn(prefab, this.bulletFather, x + shift.x, y + shift.y);
    node.angle = angle;
    node.getComponent(Projectile)!.launch(this.target, damage);
  }
}
