import { clamp } from '@/side/MiNiGameCommon/vectors';
import type { CardRules } from './rules';

const PLAIN_BULLET = 1;
const LANE_SPACING = 40;

/** One volley: an optional skill, then `rounds` plain shots of one projectile per offset. */
export interface CardVolley {
  readonly skill: { readonly id: number; readonly damage: number } | null;
  readonly rounds: number;
  readonly offsets: readonly number[];
  readonly damage: number;
}

/** The combined effect of the perks. Only the skill and the freeze are used up; the rest lasts the whole battle. */
export class Loadout {
  /** The bonus on a shot's attack. */
  bulletAtk = 0;
  /** Projectiles per shot. */
  bulletAtkCount = 1;
  /** Shots per volley. */
  bulletShootCount = 1;
  /** The damage factor. */
  bulletAtkScale = 1;
  /** The turns for which the chain stays frozen. */
  bingdongCount = 0;
  /** The skill that opens the next volley. */
  skillId: number | null = null;

  constructor(private readonly rules: CardRules) {}

  /** Uses up the skill. Values beyond their bounds are cut for good, so a penalty leaves no debt. */
  takeVolley(): CardVolley {
    const { control, scalesPlainShots } = this.rules;
    const { skillId: id, bulletAtkScale } = this;
    this.skillId = null;
    this.bulletShootCount = clamp(this.bulletShootCount, control.ShootMinCount, control.ShootMaxCount);
    this.bulletAtkCount = clamp(this.bulletAtkCount, control.atkMinCount, control.atkMaxCount);
    const topLane = Math.floor(this.bulletAtkCount / 2);
    return {
      skill: id === null ? null : { id, damage: this.attackOf(id) * bulletAtkScale },
      rounds: this.bulletShootCount,
      offsets: Array.from({ length: this.bulletAtkCount }, (_, i) => (topLane - i) * LANE_SPACING),
      damage: this.attackOf(PLAIN_BULLET) * (scalesPlainShots ? bulletAtkScale : 1),
    };
  }

  /** Bounds the attack of a shot row, and rewrites the bonus relative to that row. */
  private attackOf(bulletId: number): number {
    const { control, shots } = this.rules;
    const { atk } = shots.get(bulletId)!;
    this.bulletAtk = clamp(atk + this.bulletAtk, control.AttackMinDamage, control.AttackMaxDamage) - atk;
    return atk + this.bulletAtk;
  }
}
