import { random } from '@/engine';
import type { BuffType } from './Const_Game';
import type { BuffRow } from './contracts';

export type BuffColumn = 'value' | 'valuetime' | 'probability';

/** Sums one index of a column over the rows. Missing cells count as 0. */
export function sumOf(rows: readonly BuffRow[] = [], column: BuffColumn = 'value', index = 0): number {
  return rows.reduce((sum, row) => sum + (row[column][index] ?? 0), 0);
}

/** Rolls a buff's probability. */
export const happens = ({ probability }: BuffRow): boolean => random.next() <= probability[0] / 100;

/**
 * Buff rows by kind, in the order they were added. Every hit needs sums, so each is cached until a row is
 * added.
 */
export class Buffs extends Map<BuffType, BuffRow[]> {
  private readonly sums = new Map<BuffType, number>();

  add(row: BuffRow): void {
    const kind: BuffType = row.valuetype;
    const rows = this.get(kind);
    if (rows) rows.push(row);
    else this.set(kind, [row]);
    this.sums.delete(kind);
  }

  /** The sum of `value[0]` over all rows of that kind. */
  sum(kind: BuffType): number {
    let sum = this.sums.get(kind);
    if (sum === undefined) this.sums.set(kind, (sum = sumOf(this.get(kind))));
    return sum;
  }

  first(kind: BuffType): BuffRow | undefined {
    return this.get(kind)?.[0];
  }

  override clear(): void {
    super.clear();
    this.sums.clear();
  }
}
