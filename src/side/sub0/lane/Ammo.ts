import { Collider, Component, point, type Point } from '@/engine';
import { distance, makeAngle, rotateVector, stepTowards } from '@/side/MiNiGameCommon/vectors';
import type { Hit } from '../Attributes';
import { Game0Mgr } from '../Game0Mgr';
import { Monster } from './Monster';

/** Pixels per second. */
const SPEED = 1000;
const ARRIVAL_DISTANCE = 10;
const BURST = { bulletsPerLevel: 3, degrees: 80, seconds: 5 };

/**
 * A bullet. A homing one hurts only its target, on arrival, and may burst there. A straight one from a burst hurts the
 * first living monster that it touches, and flies on.
 */
export class Ammo extends Component {
  /** Creates a bullet at a world position, and rolls its damage. */
  static spawn(at: Readonly<Point>): Ammo {
    const { skillParent, player } = Game0Mgr.battle;
    const ammo = Game0Mgr.spawnAt('ammo', skillParent, at).getComponent(Ammo)!;
    ammo.hit = player.attr.calcDamage();
    return ammo;
  }

  private hit!: Hit;
  /** Null for a straight bullet. */
  private target: Monster | null = null;
  private dir = point();

  private get collider(): Collider {
    return this.getComponent(Collider)!;
  }

  override onLoad(): void {
    this.collider.on('begin', (_, other) => this.onContact(other.getComponent(Monster)!));
  }

  setTarget(monster: Monster): void {
    this.target = monster;
    this.collider.enabled = false;
    this.node.angle = makeAngle(monster.node.world, this.node.world);
    monster.preDamage(this.hit.damage);
  }

  override update(dt: number): void {
    if (Game0Mgr.GamePause) return;
    const { node, dir } = this;
    if (this.target) this.home(this.target, dt);
    else node.setPosition(node.x + dir.x * SPEED * dt, node.y + dir.y * SPEED * dt);
  }

  private home(target: Monster, dt: number): void {
    const { node } = this;
    // A dead monster stays out of its pool for one more update, so this test can't miss its death.
    if (target.isDie()) return Game0Mgr.recycle(node);
    node.angle = makeAngle(target.node.world, node.world);
    stepTowards(node, target.node.world, SPEED * dt);
    if (distance(node.world, target.node.world) > ARRIVAL_DISTANCE) return;
    target.damage(this.hit);
    this.splitAmmo(Game0Mgr.battle.player.attr.getAmmoSplit());
    Game0Mgr.recycle(node);
  }

  private splitAmmo(level: number): void {
    const count = BURST.bulletsPerLevel * level;
    const step = BURST.degrees / (count - 1);
    const highest = step * Math.floor((count - 1) / 2);
    for (let i = 0; i < count; i++) Ammo.spawn(this.node.world).flyStraight(highest - step * i);
  }

  /** Degrees run counter-clockwise from the right. */
  private flyStraight(degrees: number): void {
    this.target = null;
    this.collider.enabled = true;
    this.dir = rotateVector(point(1, 0), degrees);
    this.node.angle = degrees - 90;
    this.scheduleOnce(() => Game0Mgr.recycle(this.node), BURST.seconds);
  }

  private onContact(monster: Monster): void {
    if (monster.isDie()) return;
    this.collider.enabled = false;
    monster.damage(this.hit);
  }
}
