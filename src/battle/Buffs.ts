import { random } from '@/engine';
import type { BuffType } from './Const_Game';
import type { BuffRow } from './contracts';

export type BuffColumn = 'value' | 'valuetime' | 'probability';

/** What rows have in one place of a column, together. Cells and rows that are missing add nothing. */
export function sumOf(rows: readonly BuffRow[] = [], column: BuffColumn = 'value', index = 0): number {
  return rows.reduce((sum, row) => sum + (row[column][index] ?? 0), 0);
}

/** A row's chance comes true. */
export const happens = ({ probability }: BuffRow): boolean => random.next() <= probability[0] / 100;

/**
 * Buff rows by their kind, in the order of their arrival. Every hit asks for sums: each is worked out once and
 * holds until a row is added.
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

  /** Of the first values of that kind; 0 without any. */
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
