/*
 * The table measuredGrowth.csv, which `npm run career -- --record` writes. It has a row for each chapter: the day and
 * the power at which the bot cleared it, then a column for each weapon id with its level, empty while it is locked.
 */
import type { Clear } from './Career';
import table from './measuredGrowth.csv?raw';

export const MEASURED_GROWTH_FILE = 'tools/career/measuredGrowth.csv';

type Growth = Pick<Clear, 'chapter' | 'day' | 'power' | 'weapons'>;

const LEADING_COLUMNS = ['chapter', 'day', 'power'] as const;

export function growthTableOf(clears: readonly Growth[]): string {
  const ids = Object.keys(clears.at(-1)?.weapons ?? {}).map(Number);
  const rows = clears.map((clear) => [
    ...LEADING_COLUMNS.map((column) => clear[column]),
    ...ids.map((id) => clear.weapons[id] ?? ''),
  ]);
  return [[...LEADING_COLUMNS, ...ids], ...rows].map((row) => `${row.join(',')}\n`).join('');
}

export function measuredGrowthAt(chapter: number): Growth {
  const [header, ...rows] = table
    .trim()
    .split(/\r?\n/)
    .map((line) => line.split(','));
  const row = rows[chapter - 1];
  if (!row) throw new Error(`${MEASURED_GROWTH_FILE} ends before chapter ${chapter}.`);
  const cells = header.flatMap((column, i) => (row[i] === '' ? [] : [[column, Number(row[i])] as const]));
  const { chapter: _, day, power, ...weapons } = Object.fromEntries(cells);
  return { chapter, day, power, weapons };
}
