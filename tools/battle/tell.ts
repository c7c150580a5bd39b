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

function median(values: readonly (number | null | undefined)[]): number | '-' {
  const sorted = values.filter((one) => typeof one === 'number').sort((a, b) => a - b);
  return sorted[sorted.length >> 1] ?? '-';
}

/** The figures that the balance is aimed at. */
export function summaryOf(outcomes: readonly Outcome[]): string {
  const count = (is: (one: Outcome) => boolean) => outcomes.filter(is).length;
  const usual = (of: (one: Outcome) => number | null | undefined) => median(outcomes.map(of));
  const samples = Math.max(...outcomes.map(({ heads }) => heads.length));
  return [
    `${count((one) => one.result === 'win')} of ${outcomes.length} won, ${count((one) => one.errors > 0)} with errors.`,
    `A head reached the last quarter in ${count((one) => one.closest >= 75)}.`,
    `Medians: ${usual((one) => one.seconds)} s, ${usual((one) => one.choices)} choices,` +
      ` first perk at ${usual((one) => one.firstPerk)} s, first new weapon at ${usual((one) => one.firstWeapon)} s,` +
      ` progress of the lost ones ${usual((one) => (one.result === 'fail' ? one.progress : null))} %.`,
    `The head every 10 s, in % of its path: ${Array.from({ length: samples }, (_, i) => usual((one) => one.heads[i])).join(' ')}`,
  ].join('\n');
}
