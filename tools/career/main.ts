/* `npm run career`; README.md describes the options and the bot. */
import { writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { Excel } from '@/excel';
import { clearedChapters } from '@/hall/unlocks';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Career, type Clear } from './Career';
import { growthTableOf, MEASURED_GROWTH_FILE } from './measuredGrowth';
import { paceOf } from './pace';

const { values } = parseArgs({
  options: {
    days: { type: 'string', default: '30' },
    until: { type: 'string' },
    record: { type: 'boolean', default: false },
    offers: { type: 'boolean', default: false },
    seed: { type: 'string', default: '1' },
    json: { type: 'boolean', default: false },
  },
});

function wholeNumber(option: 'days' | 'until' | 'seed'): number {
  if (/^\d+$/.test(values[option] ?? '')) return Number(values[option]);
  console.error(`--${option} takes a whole number, not "${values[option]}".`);
  process.exit(2);
}

const column = (label: string, value: number, width: number) => `${label} ${String(value).padStart(width)}`;

const lineOf = ({ chapter, day, tries, power, seconds }: Clear) =>
  [
    column('chapter', chapter, 3),
    column('day', day, 3),
    column('tries', tries, 2),
    column('power', power, 6),
    column('seconds', Math.round(seconds), 3),
  ].join('  ');

const clears: Clear[] = [];
const career = await Career.begin({ seed: wholeNumber('seed'), offers: values.offers }, (clear) => {
  clears.push(clear);
  console.log(values.json ? JSON.stringify(clear) : lineOf(clear));
});
// The recorded table needs a row for every chapter.
const lastDay = values.record ? Infinity : wholeNumber('days');
const lastChapter = values.until && !values.record ? wholeNumber('until') : Excel.dragonlevel_all.size;
while (career.day < lastDay && clears.length < lastChapter) await career.playDay();

if (values.record) writeFileSync(MEASURED_GROWTH_FILE, growthTableOf(clears));
if (!values.json) {
  const gold = Array.from(career.goldBySource, ([source, amount]) => `${source} ${amount}`);
  console.log(
    `\nAfter day ${career.day}: ${clearedChapters()} chapters, ${career.battles} battles, ` +
      `level ${PlayerDataMgr.playerLevel}, power ${HallMgr.GetZhanLi()}.\nGold earned: ${gold.join(', ')}.`,
  );
  console.log(paceOf(clears, career.day));
}
for (const problem of career.problems) console.error(problem);
if (career.problems.size > 0) process.exitCode = 1;
