import type { Row, TableName } from '@/excel';

/** A cell value from a rule. Lists are joined into the format that the loader parses. */
export type Cell = string | number | readonly (string | number)[] | readonly (readonly number[])[];

/** A source row. Omitted columns stay empty. */
export type Authored<T extends TableName = TableName> = { id: number } & {
  [Column in keyof Row<T>]?: Cell;
};

export function cellText(cell: Cell | undefined): string {
  if (cell === undefined) return '';
  if (!Array.isArray(cell)) return String(cell);
  return cell.some(Array.isArray) ? cell.map((part) => cellText(part)).join(';') : cell.join(',');
}

/** Rounds to significant digits, so that costs look hand-picked. */
export function round(value: number, digits = 2): number {
  if (value < 10 ** digits) return Math.round(value);
  return Number(value.toPrecision(digits));
}

/**
 * Interpolates between [position, value] anchors: geometrically between positive values, otherwise linearly.
 */
export function between(anchors: readonly (readonly [number, number])[], at: number): number {
  const next = anchors.findIndex(([position]) => position >= at);
  if (next <= 0) return anchors.at(next)![1];
  const [[x0, y0], [x1, y1]] = [anchors[next - 1], anchors[next]];
  const share = (at - x0) / (x1 - x0);
  return y0 > 0 && y1 > 0 ? y0 * (y1 / y0) ** share : y0 + (y1 - y0) * share;
}

export const range = (from: number, to: number): number[] =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);
