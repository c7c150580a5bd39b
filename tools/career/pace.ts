import type { Clear } from './Career';

/** The balance targets concern the chapters up to this one. */
const EARLY_CHAPTERS = 30;
const MILESTONE_DAYS = [1, 7, 30];

/** Summarises the measurements that have balance targets. `days` is the length of the career. */
export function paceOf(clears: readonly Clear[], days: number): string {
  const milestones = MILESTONE_DAYS.filter((day) => day <= days).map(
    (day) => `${clears.filter((clear) => clear.day <= day).length} by day ${day}`,
  );
  const early = clears.slice(0, EARLY_CHAPTERS);
  const lost = early.filter(({ tries }) => tries > 1).length;
  const waits = early.map(({ day }, i) => day - (early[i - 1]?.day ?? 1));
  // A chapter that is still open at the end has held the bot too.
  if (early.length < EARLY_CHAPTERS) waits.push(days - (early.at(-1)?.day ?? 1));
  return [
    `Chapters cleared: ${milestones.join(', ')}.`,
    `The first ${early.length} chapters took until day ${early.at(-1)?.day ?? 1}; ${lost} were lost at the first try;` +
      ` the longest wait in days was ${Math.max(0, ...waits)}.`,
  ].join('\n');
}
