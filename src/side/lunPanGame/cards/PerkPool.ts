import { anyOf, rollPercent } from '../icons/Dealer';
import type { Perk, PerkRow, Side } from './perks';

interface PerkGroup {
  readonly key: string;
  readonly type: string;
  readonly perks: Perk[];
  /** The chance of this group in percent, its growth per turn, and the chance at which it stops growing. */
  odds: number;
  readonly step: number;
  readonly cap: number;
}

/** The positive or the negative perks, in weighted groups. The first group holds the common ones. */
export class PerkPool {
  readonly groups: PerkGroup[] = [];

  /** The table names a side only on its first row, and a group's odds and `type` only on the group's first row. */
  constructor(rows: Iterable<PerkRow>, side: Side) {
    let rowSide = '';
    for (const row of rows) {
      rowSide = row.typeDes || rowSide;
      if (rowSide !== side) continue;
      const { name, desc, attr, IconImg } = row;
      const { perks, type } = this.groupOf(row);
      perks.push({ name, desc, attr, IconImg, type, typeDes: side });
    }
  }

  /** If the odds sum to less than 100, the common perks take the rest. */
  draw(): Perk {
    let roll = rollPercent();
    const group = this.groups.find(({ odds }) => (roll -= odds) < 0);
    return group ? anyOf(group.perks) : this.drawCommon();
  }

  drawCommon(): Perk {
    return anyOf(this.groups[0].perks);
  }

  /** The growing groups gain what the fixed one loses. A group may end less than one step above its cap. */
  shiftOdds(): void {
    const growing = this.groups.filter(({ odds, step, cap }) => step !== 0 && odds < cap);
    const total = growing.reduce((sum, { step }) => sum + step, 0);
    for (const group of growing) group.odds += group.step;
    for (const group of this.groups) if (group.step === 0) group.odds -= total;
  }

  private groupOf(row: PerkRow): PerkGroup {
    const last = this.groups.at(-1);
    if (last?.key === row.typeDes2) return last;
    const { typeDes2: key, type, InitialProbability: odds, AddProbability: step, MaxProbability: cap } = row;
    const group = { key, type, odds, step, cap, perks: [] };
    this.groups.push(group);
    return group;
  }
}
