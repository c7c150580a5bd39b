import { Collider, RADIANS, tween, type Node, type Opacity, type Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { happens } from '../Buffs';
import { abnormalType, BuffType, EffectType } from '../Const_Game';
import type {
  Attack,
  Bullet,
  BuffRow,
  BulletLayer,
  BulletRow,
  Chain,
  LaunchArgs,
  Segment,
} from '../contracts';
import type { EffectArgs } from '../effects/BaseEffect';
import { BulletFactory } from '../factories/BulletFactory';
import { Item_Trail } from '../items/Item_Trail';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math, type Edge } from '../Logic_Math';
import { PoolType } from '../PoolType';
import type { BaseSkill } from '../skills/BaseSkill';
import { BaseMyCollderHarm } from './BaseMyCollderHarm';
import { snapshotOf, harmOf, hitBuff, leaveStatuses, shotOf, showEffect, type Shot } from './harm';
import { touchedSegments } from './touchedSegments';

/** Milliseconds after a contact until the bullet can hit the same segment again. */
const CHECK_DELAY = 500;
/** The unit of the column `attackspeed`, in pixels a second. */
const SPEED = 50;
/** The effect id of the hit spark. */
export const SPARK = 7;
/** The duration of the scale-in animation, in seconds. */
const POP_IN = 0.1;
/** The opacity that a fading bullet loses per update. */
const FADE = 10;
/** Seconds that a chain stays slow after a slowing hit has worn off. */
const SLOW_WAIT = 1;

/** Tolerance in seconds for the rounding errors of summed update lengths. */
export const SLACK = 1e-6;

const INWARDS: Readonly<Record<Edge, Point>> = {
  left: { x: 1, y: 0 },
  right: { x: -1, y: 0 },
  bottom: { x: 0, y: 1 },
  top: { x: 0, y: -1 },
};

/**
 * The base of all bullets. A weapon launches the bullet, the render layer updates it, and its colliders and
 * those of its children report contacts. Subclasses override `begin` (a flight starts, with weapon, row and
 * arguments set), `onUpdate` (move, and end the flight with `isOutScreen` or `isCleanBullet`), `onHit` (a new
 * contact with a segment; by default it deals damage and flies on) and `end` (the node returns to its pool).
 * Bullets are pooled, so `begin` must reset whatever a flight changes; timers, tweens and animations are
 * stopped automatically. `S` is the weapon's class, and `A` the launch arguments.
 */
export abstract class BaseBullet<S extends BaseSkill = BaseSkill, A extends LaunchArgs = LaunchArgs>
  extends ResKeeper
  implements Bullet
{
  /** Whether the bullet is drawn above or below the chains. */
  readonly layer: BulletLayer = 1;
  bulletId = 0;
  bulletData!: BulletRow;
  /** Stays set after the flight, until the next one. */
  skill!: S;
  /** True while the bullet is in its pool. */
  isclean = false;
  /** In degrees. */
  angle = 90;
  /** The distance flown. */
  movedis = 0;
  shot!: Shot;

  protected otherArgs!: A;
  /** The segments that the bullet touches or has only just left. */
  protected readonly activeBullets = touchedSegments(CHECK_DELAY);
  protected tailitem: Item_Trail | null = null;
  private continueTime = 0;
  private dealyTime = 0;
  /** Seconds until the next periodic hit. */
  private changdealyTime = 0;
  /** The segments that `getNoRepetition` has returned during this flight. */
  private readonly isTagEnds = new Set<Segment>();

  override onLoad(): void {
    for (const collider of this.node.getComponentsInChildren(Collider)) {
      // These colliders deal their own hits.
      if (collider.getComponent(BaseMyCollderHarm)) continue;
      collider.on('begin', this.onBeginContact, this);
      collider.on('end', this.onEndContact, this);
    }
  }

  override onPause(paused: boolean): void {
    this.activeBullets.pause(paused);
  }

  // --- a flight

  init(bulletId: number, sendNode: Node | null, skill: S, args: A = {} as A): void {
    this.bulletId = bulletId;
    this.bulletData = Excel.dragonbullet(bulletId)!;
    this.shot = shotOf(skill, this.bulletData);
    this.skill = skill;
    this.otherArgs = args;
    this.isclean = false;
    this.angle = args.angle ?? 90;
    this.movedis = 0;
    this.node.scale = this.bulletData.attackscale;
    this.setBulletLocation(args.sendPos ?? sendNode?.worldPosition);
    this.begin();
  }

  /** Places the bullet and turns it in its direction of flight. */
  protected setBulletLocation(from?: Point): void {
    if (from) this.node.worldPosition = from;
    this.node.angle = this.angle;
  }

  protected begin(): void {}

  protected end(): void {}

  /** Ends the flight and returns the bullet to its pool. */
  isCleanBullet(): void {
    if (this.isclean) return;
    this.isclean = true;
    this.end();
    this.isTagEnds.clear();
    if (this.tailitem) NodePoolMgr.put(this.tailitem.node.name, this.tailitem.node);
    this.tailitem = null;
    BulletFactory.putNode(this.node);
    this.activeBullets.clear();
    this.skill.stopCd(this.bulletId);
  }

  /** Attaches the trail that the bullet's row describes to one of its nodes. */
  protected loadTrail(behind: Node, pool: string = PoolType.item_Trail): void {
    const trail = NodePoolMgr.get(pool);
    if (!trail) return;
    const [width, fade, color] = this.bulletData.tuoweiinfo;
    Logic_Game.renderView!.addTrail(trail);
    this.tailitem = trail.getComponent(Item_Trail)!;
    this.tailitem.init(Number(width), Number(fade), color, behind);
  }

  // --- time

  /** Sets the duration and the hit interval in seconds, before perks. */
  protected setTimeInfo(lasts: number, interval: number): void {
    this.continueTime = lasts;
    this.dealyTime = interval;
    this.changdealyTime = this.getDealyTime();
  }

  getContinueTime(): number {
    return this.continueTime + this.skill.skillbuffs.sum(BuffType.增加武器持续时间);
  }

  getDealyTime(): number {
    return this.dealyTime * (1 - this.skill.skillbuffs.sum(BuffType.缩短武器间隔伤害时间) / 100);
  }

  /** Hits everything it touches at the hit interval. Call it in every update, and leave `onHit` empty. */
  protected hitTouched(dt: number): void {
    if (this.isHitDue(dt)) this.activeBullets.each((segment) => segment.beHitBy(this));
  }

  /** Advances the hit timer, and returns whether a periodic hit is due. */
  protected isHitDue(dt: number): boolean {
    this.changdealyTime -= dt;
    if (this.changdealyTime > SLACK) return false;
    this.changdealyTime += this.getDealyTime();
    return true;
  }

  // --- movement

  /** Pixels a second. */
  getBulletSpeed(): number {
    const { attackspeed } = this.bulletData;
    return attackspeed * SPEED * (1 + this.skill.skillbuffs.sum(BuffType.子弹速度加成) / 100);
  }

  /** One step along an angle. */
  protected onLockAangleMove(angle: number, dt: number, rotate = true): void {
    const { node } = this;
    const step = this.getBulletSpeed() * dt;
    this.movedis += step;
    if (rotate) node.angle = angle;
    node.setPosition(node.x + step * Math.cos(angle * RADIANS), node.y + step * Math.sin(angle * RADIANS));
  }

  /**
   * Moves one step towards a point in the bullet's layer without overshooting. Returns whether it has
   * arrived.
   */
  protected moveTowards(to: Point, dt: number): boolean {
    const { node } = this;
    const isNear = Math.hypot(to.x - node.x, to.y - node.y) <= this.getBulletSpeed() * dt;
    if (isNear) node.position = to;
    else this.onLockAangleMove(Logic_Math.getAngle(to, node), dt, false);
    return isNear;
  }

  /** Turns `angle` the shorter way towards a world position, by at most `most` degrees. */
  protected turnTowards(to: Readonly<Point>, most: number): void {
    const off = Logic_Math.getAngle(to, this.node.world) - this.angle;
    const shorterWay = off - 360 * Math.round(off / 360);
    this.angle += Math.max(-most, Math.min(most, shorterWay));
  }

  /** The distance to a world position. */
  protected distanceTo({ x, y }: Readonly<Point>): number {
    const { world } = this.node;
    return Math.hypot(x - world.x, y - world.y);
  }

  protected popIn(): void {
    this.node.scale = 0;
    tween(this.node).to(POP_IN, { scale: this.bulletData.attackscale }).start();
  }

  /** Fades by one step, and ends the flight at opacity 0. */
  protected fade(look: Opacity): void {
    look.opacity -= FADE;
    if (look.opacity === 0) this.isCleanBullet();
  }

  /** Fades out over `seconds` after a delay, then ends the flight. */
  protected fadeAway(look: Opacity, seconds: number, after = 0): void {
    tween(look)
      .delay(after)
      .to(seconds, { opacity: 0 })
      .call(() => this.isCleanBullet())
      .start();
  }

  /** Grows by one step, if a perk makes the bullet grow. */
  protected onScaleScope(): void {
    const { skillbuffs } = this.skill;
    const perk = skillbuffs.first(BuffType.攻击体积变大);
    if (!perk) return;
    const most = this.bulletData.attackscale + skillbuffs.sum(BuffType.攻击体积变大);
    this.node.scale = Math.min(this.node.scale + perk.value[1], most);
  }

  /**
   * Reflects `angle` if the point `at`, in the bullet's layer, is beyond a screen edge. Returns whether it
   * bounced.
   */
  protected bounce(at: Point, bottom = 0): boolean {
    const out = Logic_Math.isOutScreenPos(at, bottom);
    if (!out) return false;
    const normal = INWARDS[out.edge];
    const inwards = Math.cos(this.angle * RADIANS) * normal.x + Math.sin(this.angle * RADIANS) * normal.y;
    if (inwards >= 0) return false;
    this.angle = Logic_Math.getReflectAngle(this.angle, normal) / RADIANS;
    return true;
  }

  /** Ends the flight once the bullet has left the visible area, which `margin` widens. */
  protected isOutScreen(margin = 0): void {
    if (Logic_Math.isOutScreen(this.node, margin)) this.isCleanBullet();
  }

  // --- hits

  onBeginContact(_self: Collider, other: Collider): void {
    const segment = this.isclean ? null : this.activeBullets.isBegin(other);
    if (segment) this.onHit(segment);
  }

  onEndContact(_self: Collider, other: Collider): void {
    this.activeBullets.cleanBegin(other);
  }

  protected onHit(segment: Segment): void {
    segment.beHitBy(this);
  }

  /** Hits every segment that has a body within the radius. */
  protected hitAround(radius: number): void {
    for (const segment of Logic_Game.getScopeFenDuan(this.node.world, radius)) segment.beHitBy(this);
  }

  getBulletAttack(kind = abnormalType.normal, key = '', forceCrit = false): Attack {
    return harmOf(this.shot, kind, key, forceCrit);
  }

  /** The bullet's own buff of that kind, or else its weapon's. */
  protected getHitBuffs(kind: BuffType): BuffRow | undefined {
    return hitBuff(this.shot, kind);
  }

  /** Applies burn, corrosion and the other status effects of its perks to a segment. */
  protected bulletHitBuffs(segment: Segment): void {
    leaveStatuses(this, this.shot, segment);
  }

  /** Plays an impact effect at the bullet's position. The effect's hits count as the bullet's. */
  protected addBombEffect(effectId: number, args: EffectArgs = {}): void {
    void showEffect(this, effectId, EffectType.oneTime, { hitter: snapshotOf(this.shot), ...args });
  }

  /** Shows a hit spark, unless the weapon has shown too many recently. */
  protected spark(): void {
    if (this.skill.takeSpark()) void showEffect(this, SPARK, EffectType.oneTime, {});
  }

  /** Slows the whole chain, unless it is slow already. */
  protected addJianShu({ nowParent: chain }: Segment): void {
    const perk = this.skill.skillbuffs.first(BuffType.子弹击中减速效果);
    if (!perk || chain.abnormalType.has(abnormalType.jiansu) || !happens(perk)) return;
    chain.abnormalType.set(abnormalType.jiansu, {
      continuetime: perk.valuetime[0],
      bizhi: perk.value[0] / 100,
      waittime: SLOW_WAIT,
    });
    chain.addJianShuEff();
  }

  /** Counts repeated hits on one segment, which a perk can make progressively stronger. */
  protected addAtkOneTagCount({ key }: Segment): void {
    const { atkonetag } = this.skill;
    atkonetag.set(key, (atkonetag.get(key) ?? 0) + 1);
  }

  // --- targets

  /** A segment of the living chain whose head is nearest: the one at `index` from the head, or a random one. */
  protected getArrTag(index = -1): Segment | null {
    let nearest = Infinity;
    let found: readonly Segment[] = [];
    for (const { isOver, nowHead, fenduanObject } of Logic_Game.dragonView) {
      if (isOver || !nowHead) continue;
      const distance = this.distanceTo(nowHead.world);
      if (distance >= nearest) continue;
      nearest = distance;
      found = fenduanObject;
    }
    const living = found.filter((segment) => !segment.isDie && segment.nowTagNode);
    return (index < 0 ? ArrayUtils.randomArrayOne(living) : living[index]) ?? null;
  }

  /**
   * A random living segment: optionally one not yet picked in this flight, at a minimum distance, or of one
   * chain.
   */
  protected getNoRepetition(unique = true, minDistance = 0, chain: Chain | null = null): Segment | null {
    const open = Logic_Game.getAllFenDuan().filter((segment) => {
      if ((chain && segment.nowParent !== chain) || (unique && this.isTagEnds.has(segment))) return false;
      return this.distanceTo(segment.nowTagNode!.world) >= minDistance;
    });
    const segment = ArrayUtils.randomArrayOne(open) ?? null;
    if (unique && segment) this.isTagEnds.add(segment);
    return segment;
  }

  /** The next living segment behind the given one. */
  protected getLaseBody({ nowParent, nowIndex }: Segment): Segment | null {
    return nowParent.fenduanObject.find((one) => one.nowIndex > nowIndex && !one.isDie) ?? null;
  }
}
