import type { Node } from '@/engine';
import { BaseBullet } from '@/battle/bullets/BaseBullet';
import { abnormalType, HurtType } from '@/battle/Const_Game';
import type { Hitter, LaunchArgs, Segment } from '@/battle/contracts';
import type { Range } from './range';

/** A hit on a segment, or a tick of a status. */
export interface Blow {
  /** In seconds. */
  at: number;
  bulletId: number;
  kind: abnormalType;
  segment: Segment;
  isCrit: boolean;
  /** The bullet's damage, and the HP that the segment actually lost. */
  harm: number;
  lost: number;
  /** Undefined for damage from a status. */
  flight?: Flight;
}

/** A bullet from its launch to its end. */
export interface Flight {
  bulletId: number;
  isFenLie: boolean;
  from: number;
  seconds: number;
  isOver: boolean;
  /** The distance flown, and the bullet's largest scale. */
  way: number;
  scale: number;
  blows: Blow[];
}

/** Records what a weapon does on a range. Call `look` on every update. */
export class Report {
  /** The time of each attack, in seconds. */
  readonly shots: number[] = [];
  readonly launched: { bulletId: number; args: LaunchArgs; shot: number }[] = [];
  readonly flights: Flight[] = [];
  readonly blows: Blow[] = [];
  /** The prefab of each effect shown. */
  readonly effects: string[] = [];
  /** The weapon's damage rolls: their count, and the normal and critical damage before bullet modifiers. */
  hits = 0;
  crits = 0;
  plainHarm = 0;
  critHarm = 0;
  /** The chain's strongest slow-down, as a fraction. */
  slowed = 0;
  /** The number of knock-backs. They are counted but not applied. */
  knocks = 0;
  seconds = 0;

  private readonly flying = new Map<Hitter, Flight>();

  constructor(readonly range: Range) {
    this.watchWeapon();
    this.watchLayers();
    range.chain.fuhuoDragon = () => void this.knocks++;
    for (const segment of range.chain.fenduanObject) this.watchSegment(segment);
  }

  /** The total HP that the chain lost. */
  get lost(): number {
    return this.blows.reduce((sum, { lost }) => sum + lost, 0);
  }

  look(): void {
    this.seconds += 1 / 60;
    this.slowed = Math.max(this.slowed, this.range.chain.abnormalType.get(abnormalType.jiansu)?.bizhi ?? 0);
    for (const [hitter, flight] of this.flying) {
      const bullet = hitter as BaseBullet;
      flight.seconds = this.seconds - flight.from;
      flight.way = Math.max(flight.way, bullet.movedis);
      flight.scale = Math.max(flight.scale, Math.abs(bullet.node.scale));
      if (bullet.isclean) this.land(bullet);
    }
  }

  private land(bullet: BaseBullet): void {
    const flight = this.flying.get(bullet);
    if (flight) flight.isOver = true;
    this.flying.delete(bullet);
  }

  private watchWeapon(): void {
    const { weapon } = this.range;
    const { onAttack, sendBullet, getSkillAttack } = weapon;
    weapon.onAttack = (bulletId) => {
      this.shots.push(this.seconds);
      return onAttack.call(weapon, bulletId);
    };
    weapon.sendBullet = (bulletId, args) => {
      this.launched.push({ bulletId, args, shot: this.shots.length });
      return sendBullet.call(weapon, bulletId, args);
    };
    weapon.getSkillAttack = (forceCrit) => {
      const hit = getSkillAttack.call(weapon, forceCrit);
      const isCrit = hit.attacktype === HurtType.critical;
      this.hits++;
      if (isCrit) this.crits++;
      this[isCrit ? 'critHarm' : 'plainHarm'] += hit.attack;
      return hit;
    };
  }

  private watchLayers(): void {
    const { layers } = this.range.arena;
    const { addBullet, addEffect } = layers;
    const watched = new Set<Node>();
    Object.assign(layers, {
      addBullet: (node: Node) => {
        if (!watched.has(node)) this.watchBullet(node.getComponent(BaseBullet)!);
        watched.add(node);
        addBullet(node);
      },
      addEffect: (node: Node) => {
        this.effects.push(node.name);
        addEffect(node);
      },
    });
  }

  private watchBullet(bullet: BaseBullet): void {
    const { init } = bullet;
    bullet.init = (bulletId, ...rest) => {
      this.land(bullet);
      const isFenLie = rest[2]?.isFenLie ?? false;
      const flight = {
        bulletId,
        isFenLie,
        from: this.seconds,
        seconds: 0,
        isOver: false,
        way: 0,
        scale: 0,
        blows: [],
      };
      this.flights.push(flight);
      this.flying.set(bullet, flight);
      init.call(bullet, bulletId, ...rest);
    };
  }

  private watchSegment(segment: Segment): void {
    const { beHitBy } = segment;
    segment.beHitBy = (hitter, kind = abnormalType.normal, ...rest) => {
      const { skill, bulletId } = hitter;
      const flight = this.flying.get(hitter);
      const blow = { at: this.seconds, bulletId, kind, segment, isCrit: false, harm: 0, lost: 0, flight };
      const getBulletAttack: Hitter['getBulletAttack'] = (...args) => {
        const hit = hitter.getBulletAttack(...args);
        blow.harm = hit.attack;
        blow.isCrit = hit.attacktype === HurtType.critical;
        this.blows.push(blow);
        flight?.blows.push(blow);
        return hit;
      };
      const had = segment.hp;
      beHitBy.call(segment, { skill, bulletId, getBulletAttack }, kind, ...rest);
      blow.lost = had - segment.hp;
    };
  }
}
