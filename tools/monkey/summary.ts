/*
 * Turns a round's report into the text that is printed at its end, from the counts that its visits
 * gathered.
 */
import { catalogue } from '@/ui/catalogue';
import type { RoundReport } from './round';
import type { Counts } from './Tally';

const list = (counts: Counts) =>
  Object.entries(counts)
    .filter(([, count]) => count > 0)
    .map(([name, count]) => `${name} ×${count}`)
    .sort()
    .join(', ');

export function summaryOf({ touches, seconds, visits, coverage, problems }: RoundReport): string {
  const { screens, modes, controls, events } = coverage;
  // A known mode that was never entered has the count 0, and a screen that was never seen has no
  // count at all. Both are falsy, so both are listed.
  const missed = [...Object.values(catalogue).flatMap(Object.keys), ...Object.keys(modes)].filter(
    (name) => !screens[name] && !modes[name],
  );
  return [
    `Screens: ${list(screens)}`,
    `Modes: ${list(modes)}`,
    `Events: ${list(events)}`,
    `Not reached: ${missed.join(', ') || 'nothing'}`,
    `${touches} touches on ${Object.keys(controls).length} controls, in ${visits} visits and ` +
      `${Math.round(seconds / 60)} minutes of game time. Problems: ${problems.length}.`,
  ].join('\n\n');
}
