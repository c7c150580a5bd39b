/*
 * Formats battle outcomes as plain text, either a single aligned line for one battle or a joined
 * block of figures for many. The block combines counts of events, wins per level and medians, all
 * computed afresh from the outcomes given. Missing values are dropped before a median is taken, so
 * each median covers just the battles that have that figure.
 */
import type { Outcome } from './play';

/**
 * The difficulty is an index from 0 to 2, where 0 adds no word. Padding never cuts, so an overlong
 * value pushes the later columns to the right.
 */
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
  const sorted = values.filter((one) => typeof one === 'number').sort((a, b) => a - b);
  return sorted[sorted.length >> 1] ?? '-';
}

/** A head that came so far was a danger, and a battle that was lost beyond such progress was nearly won. */
const LAST_QUARTER = 75;
/**
 * This bound is exclusive and the one above inclusive: a loss at exactly 85 is not counted, a head
 * at exactly 75 is.
 */
const NEARLY = 85;

/** In how many battles each thing happened. */
export function tally(outcomes: readonly Outcome[]) {
  // Each count runs over the full list, so one battle can add to several: a loss at 90 % progress
  // is both lost and nearly won.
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
  // The set keeps levels in the order in which they first appear, not sorted by number.
  const levels = [...new Set(outcomes.map(({ level }) => level))];
  const told = levels.map((level) => {
    const { won, lost } = tally(outcomes.filter((one) => one.level === level));
    return `${level}: ${won}/${won + lost}`;
  });
  return levels.length > 1 ? [`Won by level: ${told.join(', ')}`] : [];
}

/** The figures that the balance is aimed at. */
export function summaryOf(outcomes: readonly Outcome[]): string {
  const { won, lost, close, nearlyWon, faulty } = tally(outcomes);
  // A null takes a battle out of the median; this is how the progress figure below covers lost
  // battles only.
  const usual = (of: (one: Outcome) => number | null | undefined) => median(outcomes.map(of));
  const samples = Math.max(...outcomes.map(({ heads }) => heads.length));
  return [
    `${won} of ${outcomes.length} won, ${faulty} with errors.`,
    ...winsByLevel(outcomes),
    `A head reached the last quarter in ${close}; ${nearlyWon} of the ${lost} lost ones ended beyond ${NEARLY} % progress.`,
    `Medians: ${usual((one) => one.seconds)} s, ${usual((one) => one.choices)} choices,` +
      ` first perk at ${usual((one) => one.firstPerk)} s, first new weapon at ${usual((one) => one.firstWeapon)} s,` +
      ` progress of the lost ones ${usual((one) => (one.result === 'fail' ? one.progress : null))} %.`,
    `The head every 10 s, in % of its path: ${Array.from({ length: samples }, (_, i) => usual((one) => one.heads[i])).join(' ')}`,
  ].join('\n');
}
