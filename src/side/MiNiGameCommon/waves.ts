/* Helpers for reading wave tables. */

/** The row at an index, or the last one beyond the end. */
export const rowAt = <T>(rows: readonly T[], index: number): T => rows[Math.min(index, rows.length - 1)];

export const repeat = <T>(value: T, count: number): T[] => Array.from({ length: count }, () => value);

/** One id per enemy of a wave. `counts[i]` enemies have the id `ids[i]`, or i + 1 if the table has no id column. */
export const rosterIds = (counts: readonly number[], ids?: readonly number[]): number[] =>
  counts.flatMap((count, i) => repeat(ids ? ids[i] : i + 1, count));
