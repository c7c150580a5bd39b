import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { HurtType } from '@/battle/Const_Game';
import { BuffTypeFuBenGui as Buff, type BulletRow, type TileRow } from './Const_FuBenGui_Game';

export interface Attack {
  attack: number;
  attacktype: HurtType;
}

/** The tiles that the player has collected in this run, and what follows from them. */
export class TileBuffs {
  /** The percent chance that a basic shot slows the chain. */
  slowChance = 0;

  private readonly sums = new Map<Buff, number>();
  private readonly countsById = new Map<number, number>();
  private readonly lastAttack: Attack = { attack: 0, attacktype: HurtType.normal };

  constructor(private readonly table: ReadonlyMap<number, TileRow>) {}

  addBuffValue({ id, bufftype, buffvalue, buffgailv }: TileRow): void {
    this.sums.set(bufftype, this.getBuffValue(bufftype) + buffvalue);
    this.countsById.set(id, (this.countsById.get(id) ?? 0) + 1);
    if (bufftype === Buff.减速) this.slowChance += buffgailv;
  }

  getBuffValue(kind: Buff): number {
    return this.sums.get(kind) ?? 0;
  }

  /** Rolls the damage of one hit. The result is reused by the next call. */
  getAttackValue({ attackbili }: BulletRow): Readonly<Attack> {
    const plain = (attackbili + this.getBuffValue(Buff.加攻击)) * (this.getBuffValue(Buff.乘攻击) || 1);
    const isCritical = random.next() < this.getBuffValue(Buff.加暴击率) / 100;
    this.lastAttack.attack = isCritical ? plain * (1 + this.getBuffValue(Buff.加暴击伤害) / 100) : plain;
    this.lastAttack.attacktype = isCritical ? HurtType.critical : HurtType.normal;
    return this.lastAttack;
  }

  /** Draws by weight among the rows whose cap has not been reached. One offer may hold a row several times. */
  getNewBuffs(count: number): TileRow[] {
    const rows = [...this.table.values()].filter(
      ({ id, buffcount }) => (this.countsById.get(id) ?? 0) < buffcount,
    );
    if (rows.length === 0) return [];
    const weights = rows.map(({ buffquanzhong }) => buffquanzhong);
    return Array.from({ length: count }, () => rows[ArrayUtils.getWeightRandom(weights)]);
  }
}
