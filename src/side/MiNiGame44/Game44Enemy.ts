import { Opacity, point, Skeleton, view } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import type { NumberMotion } from '@/side/MiNiGameCommon/EffectLayer';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { playAnimation, playOnce, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { clamp, stepTowards } from '@/side/MiNiGameCommon/vectors';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { MiNiGamePlayer, type Role } from './MiNiGamePlayer';

/** Heights in the enemy layer. */
const SPAWN_Y = 1130;
export const FIGHT_LINE_Y = 502;
/** Enemies come down the street, and chase defenders, at this multiple of their walking speed. */
const HASTE = 2;
/** Enemies come into view below the HUD, over this distance. The HUD is higher in its left corner. */
const ENTRANCE = { hudHeight: 110, cornerHeight: 190, cornerWidth: 220, distance: 60 };
/** The value of `qishoutype` for bosses. */
const BOSS = 5;
const HIT_NUMBER: NumberMotion = { seconds: 0.3, fromScale: 1, toScale: 1.5, rise: 100 };
/** Hit numbers fan out by up to this much, so that those of one volley don't cover each other. */
const MAX_DRIFT = 80;

export const isBoss = (role: Role): boolean => role.qishoutype === BOSS;

/** An enemy walks down to the fight line, attacks the defenders, and heads for the door once none is left. */
export class Game44Enemy extends MiNiGamePlayer {
  /** The enemy has crossed the fight line, so it attacks and can be attacked. */
  isFight = false;

  private isUnannounced = false;
  private readonly doorPoint = point();

  initData(role: Role, increase: number): void {
    this.ready(role, increase);
    this.isFight = false;
    this.isUnannounced = isBoss(role);
    this.hitEffect.node.active = false;
    const { width, height } = sizeOf(this.node);
    const maxX = (sizeOf(mgr.Instance.enemyNode).width - width) / 2;
    const minY = SPAWN_Y + height / 2;
    this.node.setPosition(CommonUtils.limit(-maxX, maxX), CommonUtils.limit(minY, minY + height));
  }

  protected override act(dt: number): void {
    if (!this.isFight) return this.approach(dt);
    const defender = mgr.Instance.defenders.nearest(this.node.world);
    if (this.engage(defender, dt)) return;
    if (defender) this.walkTowards(defender.node.world, HASTE * dt);
    else this.headForDoor(dt);
  }

  protected override onHurt(damage: number): void {
    if (this.isDead) return;
    mgr.playSound('受击');
    playOnce(this.hitEffect);
    const drift = CommonUtils.limit(-MAX_DRIFT, MAX_DRIFT);
    mgr.Instance.hitNumbers.showNumber(`-${formatHit(damage)}`, this.node.world, { ...HIT_NUMBER, drift });
  }

  protected override onGone(): void {
    this.leave();
    if (isBoss(this.data)) mgr.Instance.showAward();
    mgr.Instance.waves.endIfCleared();
  }

  private get hitEffect(): Skeleton {
    return this.node.getChildByName('renwu_shouji')!.getComponent(Skeleton)!;
  }

  private approach(dt: number): void {
    const { node } = this;
    node.y -= HASTE * this.stats.speed * dt;
    playAnimation(this.MosterSp, 'zou', true);
    this.isFight = node.y < FIGHT_LINE_Y;
    this.getComponent(Opacity)!.opacity = this.isFight ? 255 : this.entranceOpacity();
    if (this.isFight) mgr.Instance.attackers.add(this);
    if (this.isUnannounced && node.y < (view.height - sizeOf(node).height) / 2) {
      this.isUnannounced = false;
      mgr.playCue('boss登场');
    }
  }

  private entranceOpacity(): number {
    const { hudHeight, cornerHeight, cornerWidth, distance } = ENTRANCE;
    const centre = mgr.Instance.playerNode.node.world;
    const { x, y } = this.node.world;
    const isInCorner = x - centre.x + view.width / 2 < cornerWidth;
    const hudBottom = centre.y + view.height / 2 - (isInCorner ? cornerHeight : hudHeight);
    return 255 * clamp((hudBottom - y - sizeOf(this.node).height / 2) / distance, 0, 1);
  }

  private headForDoor(dt: number): void {
    const root = mgr.Instance;
    const door = sizeOf(root.endNode).worldBounds;
    const halfWidth = sizeOf(this.node).width / 2;
    const { doorPoint } = this;
    doorPoint.x = CommonUtils.limit(door.x + halfWidth, door.right - halfWidth);
    doorPoint.y = root.endNode.world.y;
    // The aim changes in every update, so turning towards it would make the figure flicker.
    stepTowards(this.node, doorPoint, this.stats.speed * dt);
    playAnimation(this.MosterSp, 'zou', true);
    if (!door.intersects(sizeOf(this.node).worldBounds)) return;
    this.leave();
    root.onDoorReached();
  }

  private leave(): void {
    mgr.Instance.attackers.remove(this);
    mgr.recycle(this.node);
  }
}
