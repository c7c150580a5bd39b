import { Collider, RADIANS, tween, type Node, type Opacity, type Point } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import { Excel } from '@/excel';
import { Buffs, happens } from '../Buffs';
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
import { answerFor, harmOf, hitBuff, leaveStatuses, showEffect, type Shot } from './harm';
import { Touches } from './Touches';

/** Milliseconds after a touch until a bullet can hit the same segment again. */
const CHECK_DELAY = 500;
/** The unit of the column `attackspeed`, in pixels a second. */
const SPEED = 50;
/** The effect of a hit. */
export const SPARK = 7;
/** Seconds in which a bullet grows out of nothing. */
const POP_IN = 0.1;
/** What the opacity of a bullet loses at each update as it fades. */
const FADE = 10;
/** Seconds that a chain stays slow after a slowing hit has worn off. */
const SLOW_WAIT = 1;

/** An update's length is no exact fraction: what is due within this many seconds is due. */
export const SLACK = 1e-6;

const INWARDS: Readonly<Record<Edge, Point>> = {
  left: { x: 1, y: 0 },
  right: { x: -1, y: 0 },
  bottom: { x: 0, y: 1 },
  top: { x: 0, y: -1 },
};

/** The buffs of a bullet's own row never change. */
const ownBuffs = new Map<BulletRow, Buffs>();

function buffsOf(row: BulletRow): Buffs {
  let buffs = ownBuffs.get(row);
  if (!buffs) {
    ownBuffs.set(row, (buffs = new Buffs()));
    for (const id of row.cumbuff) {
      const buff = Excel.dragonbuff(id);
      if (buff) buffs.add(buff);
    }
  }
  return buffs;
}

/**
 * A bullet on the field. Its weapon launches it, the render layer calls `onUpdate`, and its colliders, its own and
 * those of its parts, tell of touches. In its subclass a bullet says what it does:
 *
 * - `begin`: a flight begins; the bullet is in place and knows its weapon, its row and its arguments.
 * - `onUpdate`: how it moves, and when it is over (`isOutScreen`, or `isCleanBullet` at any time).
 * - `onHit`: a segment is touched that was not touched lately. As it is, it is hit, and the bullet flies on.
 * - `end`: the flight is over, the node goes back into its pool.
 *
 * One node serves many flights: whatever a flight changes, `begin` sets. Timers, tweens and animations end by
 * themselves. `S` is the weapon, where a bullet asks it for more than the base offers; `A` what it is launched with.
 */
export abstract class BaseBullet<S extends BaseSkill = BaseSkill, A extends LaunchArgs = LaunchArgs>
  extends ResKeeper
  implements Bullet, Shot
{
  /** Where it begins its flights: over the chains, or under them. */
  readonly layer: BulletLayer = 1;
  bulletId = 0;
  bulletData!: BulletRow;
  bulletBuffs!: Buffs;
  /** Still named after the flight, until the next one. */
  skill!: S;
  /** Recycled. */
  isclean = false;
  /** In degrees. */
  angle = 90;
  /** The distance flown. */
  movedis = 0;
  strength = 1;
  addAtkCount = 0;

  protected otherArgs!: A;
  protected readonly activeBullets = new Touches(CHECK_DELAY);
  protected tailitem: Item_Trail | null = null;
  private continueTime = 0;
  private dealyTime = 0;
  /** Seconds until its next hit. */
  private changdealyTime = 0;
  /** The segments that `getNoRepetition` has named. */
  private readonly isTagEnds = new Set<Segment>();

  override onLoad(): void {
    for (const collider of this.node.getComponentsInChildren(Collider)) {
      // Such a part hits by itself.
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
    this.bulletBuffs = buffsOf(this.bulletData);
    this.skill = skill;
    this.otherArgs = args;
    this.isclean = false;
    this.angle = args.angle ?? 90;
    this.movedis = 0;
    this.strength = 1;
    this.addAtkCount = 0;
    this.node.scale = this.bulletData.attackscale;
    this.setBulletLocation(args.sendPos ?? sendNode?.worldPosition);
    this.begin();
  }

  /** Turned along its flight. */
  protected setBulletLocation(from?: Point): void {
    if (from) this.node.worldPosition = from;
    this.node.angle = this.angle;
  }

  protected begin(): void {}

  protected end(): void {}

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

  /** The streak that its row describes, behind a part of it. */
  protected loadTrail(behind: Node, pool: string = PoolType.item_Trail): void {
    const trail = NodePoolMgr.get(pool);
    if (!trail) return;
    const [width, fade, color] = this.bulletData.tuoweiinfo;
    Logic_Game.renderView!.addTrail(trail);
    this.tailitem = trail.getComponent(Item_Trail)!;
    this.tailitem.init(Number(width), Number(fade), color, behind);
  }

  // --- time

  /** How many seconds it lasts, and after how many each it hits, before perks. */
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

  /** Hits in its rhythm all that it touches. Such a bullet calls this at each update, and its `onHit` does nothing. */
  protected hitTouched(dt: number): void {
    if (this.isHitDue(dt)) this.activeBullets.each((segment) => segment.beHitBy(this));
  }

  /** Lets the time of its rhythm pass. */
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

  /** One step towards a point of its layer, and never beyond it. Answers whether it is there. */
  protected moveTowards(to: Point, dt: number): boolean {
    const { node } = this;
    const isNear = Math.hypot(to.x - node.x, to.y - node.y) <= this.getBulletSpeed() * dt;
    if (isNear) node.position = to;
    else this.onLockAangleMove(Logic_Math.getAngle(to, node), dt, false);
    return isNear;
  }

  /** Turns `angle` the shorter way towards a point of the world, by so many degrees at most. */
  protected turnTowards(to: Readonly<Point>, most: number): void {
    const off = Logic_Math.getAngle(to, this.node.world) - this.angle;
    const shorterWay = off - 360 * Math.round(off / 360);
    this.angle += Math.max(-most, Math.min(most, shorterWay));
  }

  /** To a point of the world. */
  protected distanceTo({ x, y }: Readonly<Point>): number {
    const { world } = this.node;
    return Math.hypot(x - world.x, y - world.y);
  }

  protected popIn(): void {
    this.node.scale = 0;
    tween(this.node).to(POP_IN, { scale: this.bulletData.attackscale }).start();
  }

  /** One step of fading. The last one ends the flight. */
  protected fade(look: Opacity): void {
    look.opacity -= FADE;
    if (look.opacity === 0) this.isCleanBullet();
  }

  /** Fades within so many seconds, after a while, and ends the flight. */
  protected fadeAway(look: Opacity, seconds: number, after = 0): void {
    tween(look)
      .delay(after)
      .to(seconds, { opacity: 0 })
      .call(() => this.isCleanBullet())
      .start();
  }

  /** One step of growth, where perks let it grow. */
  protected onScaleScope(): void {
    const { skillbuffs } = this.skill;
    const perk = skillbuffs.first(BuffType.攻击体积变大);
    if (!perk) return;
    const most = this.bulletData.attackscale + skillbuffs.sum(BuffType.攻击体积变大);
    this.node.scale = Math.min(this.node.scale + perk.value[1], most);
  }

  /**
   * Bounces off the edge of the screen, if a point of it lies beyond one: `at` is its place in the bullet's layer.
   * The bullet flies on along `angle`.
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

  /** Ends the flight once it has left the visible area; `margin` is added to its width. */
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

  /** Hits all that have a body so near to it. */
  protected hitAround(radius: number): void {
    for (const segment of Logic_Game.getScopeFenDuan(this.node.world, radius)) segment.beHitBy(this);
  }

  getBulletAttack(kind = abnormalType.normal, key = '', forceCrit = false): Attack {
    return harmOf(this, kind, key, forceCrit);
  }

  /** Its own row of that kind, else its weapon's. */
  protected getHitBuffs(kind: BuffType): BuffRow | undefined {
    return hitBuff(this, kind);
  }

  /** Burns, corrodes and whatever else its perks leave on a segment. */
  protected bulletHitBuffs(segment: Segment): void {
    leaveStatuses(this, segment);
  }

  /** An impact where it is now. What that hits, it hits in the bullet's name. */
  protected addBombEffect(effectId: number, args: EffectArgs = {}): void {
    void showEffect(this, effectId, EffectType.oneTime, { hitter: answerFor(this), ...args });
  }

  /** Shows where it struck, unless its weapon has shown enough of that lately. */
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

  /** For bullets that strike the same segment again and again: perks may make each strike harder. */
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

  /** Any living segment, on this flight each one once, at least that far away, of one chain or of all. */
  protected getNoRepetition(unique = true, minDistance = 0, chain: Chain | null = null): Segment | null {
    const open = Logic_Game.getAllFenDuan().filter((segment) => {
      if ((chain && segment.nowParent !== chain) || (unique && this.isTagEnds.has(segment))) return false;
      return this.distanceTo(segment.nowTagNode!.world) >= minDistance;
    });
    const segment = ArrayUtils.randomArrayOne(open) ?? null;
    if (unique && segment) this.isTagEnds.add(segment);
    return segment;
  }

  /** The next living segment behind that one. */
  protected getLaseBody({ nowParent, nowIndex }: Segment): Segment | null {
    return nowParent.fenduanObject.find((one) => one.nowIndex > nowIndex && !one.isDie) ?? null;
  }
}
