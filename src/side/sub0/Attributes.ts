import { CommonUtils } from '@/core/CommonUtils';
import type { PlayerData } from './Game0Data';

/** The column `type` of "bounceBuff". The skills' rows use the values from 10 on, which no rule reads. */
export enum ATTR_BUFF {
  /** Crit chance, in percentage points. */
  CRIT_RATE = 1,
  /** Extra crit damage, in percent. */
  CRIT,
  ATK,
  /** An attack multiplier. Several add up. */
  ATK_RATE,
  /** Attack speed, in percent. */
  ATK_SPEED,
  /** Added to the attack speed's factor of 1. */
  ATK_SPEED_RATE,
  /** Releases ammo balls on the board. */
  AMMO,
  /** Splits the ball, despite its name. */
  BULLET_SPLIT,
  /** Each level adds three bullets to the burst of a hit. */
  AMMO_SPLIT,
}

export interface Hit {
  readonly damage: number;
  readonly isCrit: boolean;
}

const MIN_SHOT_SECONDS = 0.05;

/** The player's base values and collected buffs. */
export class Attributes {
  private readonly buffs = new Map<ATTR_BUFF, number>();

  constructor(private readonly base: PlayerData) {}

  addBuff(kind: ATTR_BUFF, value: number): void {
    this.buffs.set(kind, this.total(kind) + value);
  }

  /** Rolls one hit. Even a crit chance of 0 succeeds on one roll in 101. */
  calcDamage(): Hit {
    const isCrit = CommonUtils.limitInteger(0, 100) <= this.total(ATTR_BUFF.CRIT_RATE);
    // Despite its name, this column is the base crit damage.
    const extra = isCrit ? this.base.skillcriticalchance + this.total(ATTR_BUFF.CRIT) : 0;
    const attack = (this.base.atk + this.total(ATTR_BUFF.ATK)) * (1 + extra / 100);
    const factor = this.total(ATTR_BUFF.ATK_RATE);
    return { damage: Math.round(factor > 0 ? attack * factor : attack), isCrit };
  }

  /** The seconds between two shots. */
  calcAtkSpeed(): number {
    const speed = 1 + this.total(ATTR_BUFF.ATK_SPEED) / 100;
    const factor = Math.max(1, 1 + this.total(ATTR_BUFF.ATK_SPEED_RATE));
    return Math.max(MIN_SHOT_SECONDS, this.base.atk_speed / speed / factor);
  }

  getAmmoSplit(): number {
    return this.total(ATTR_BUFF.AMMO_SPLIT);
  }

  private total(kind: ATTR_BUFF): number {
    return this.buffs.get(kind) ?? 0;
  }
}
