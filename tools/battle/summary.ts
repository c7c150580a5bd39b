/*
 * Turns finished battles into text for a reader: one padded line per battle, and a several-line
 * summary of a batch. The summary draws its counts from `tally`, which also serves the breakdown
 * by level, and sends its other figures through `median`, which skips missing values. Nothing is
 * kept between calls, and the outcomes passed in are not changed.
 */
import type { Outcome } from './play';

export function lineOf(outcome: Outcome): string {
  const { seed, level, difficulty, result, seconds, progress, closest, weapons, errors, cost } = outcome;
  return [
    `level ${level}${['', ' hard', ' hell'][difficulty]}`.padEnd(15),
    `seed ${seed}`.padEnd(9),
    result.padEnd(5),
    `${seconds} s`.padEnd(8),
    `progress ${progress} %`.padEnd(15),
    `head came ${closest} %`.padEnd(16),
    `weapons ${weapons.join(',')}`.padEnd(23),
    `${cost.speed} times real time${errors > 0 ? `, ${errors} ERRORS` : ''}`,
  ].join(' ');
}

export function median(values: readonly (number | null | undefined)[]): number | '-' {
  // `filter` makes a new array, so the in-place sort can't reorder the caller's values.
  const sorted = values.filter((one) => typeof one === 'number').sort((a, b) => a - b);
  // An even count takes the upper of the two middle values: 10, 20, 30, 40 gives index 2, so 30.
  // With no numbers left, the lookup is undefined and a dash is returned.
  return sorted[sorted.length >> 1] ?? '-';
}

/** A head beyond this share of its path counts as a threat, and a loss beyond that progress as a near win. */
const LAST_QUARTER = 75;
const NEARLY = 85;

/** Counts the battles in which each event occurred. */
export function tally(outcomes: readonly Outcome[]) {
  const count = (is: (one: Outcome) => boolean) => outcomes.filter(is).length;
  return {
    won: count(({ result }) => result === 'win'),
    lost: count(({ result }) => result === 'fail'),
    close: count(({ closest }) => closest >= LAST_QUARTER),
    nearlyWon: count(({ result, progress }) => result === 'fail' && progress > NEARLY),
    faulty: count(({ errors }) => errors > 0),
  };
}

function winsByLevel(outcomes: readonly Outcome[]): string[] {
  const levels = [...new Set(outcomes.map(({ level }) => level))];
  const lines = levels.map((level) => {
    const { won, lost } = tally(outcomes.filter((one) => one.level === level));
    // The total is wins plus losses, so a battle with neither result is left out of it.
    return `${level}: ${won}/${won + lost}`;
  });
  // A single level would only repeat the overall count, so an empty array is returned and its
  // spread adds no line.
  return levels.length > 1 ? [`Won by level: ${lines.join(', ')}`] : [];
}

/** Summarises the measurements that have balance targets. */
export function summaryOf(outcomes: readonly Outcome[]): string {
  const { won, lost, close, nearlyWon, faulty } = tally(outcomes);
  const medianOf = (of: (one: Outcome) => number | null | undefined) => median(outcomes.map(of));
  // The longest battle sets the number of samples. With 3 and 5 heads there are 5 columns, and the
  // last two rest on the longer battle alone.
  const samples = Math.max(...outcomes.map(({ heads }) => heads.length));
  return [
    `${won} of ${outcomes.length} won, ${faulty} with errors.`,
    ...winsByLevel(outcomes),
    `A head reached the last quarter in ${close}; ${nearlyWon} of the ${lost} lost ones ended beyond ${NEARLY} % progress.`,
    `Medians: ${medianOf((one) => one.seconds)} s, ${medianOf((one) => one.choices)} choices,` +
      ` first perk at ${medianOf((one) => one.firstPerk)} s, first new weapon at ${medianOf((one) => one.firstWeapon)} s,` +
      ` progress of the lost ones ${medianOf((one) => (one.result === 'fail' ? one.progress : null))} %.`,
    `The head every 10 s, in % of its path: ${Array.from({ length: samples }, (_, i) => medianOf((one) => one.heads[i])).join(' ')}`,
  ].join('\n');
}
