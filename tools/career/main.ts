/*
 * Plays one career from the command line and reports on it. The options set a last day and a last
 * chapter, and whole days are played until either is reached. Each first clear is kept in
 * `clears`, which ends the loop and later feeds the recorded table and the pace summary.
 */
import { writeFileSync } from 'node:fs';
import { Excel } from '@/excel';
import { clearedChapters } from '@/hall/unlocks';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { requireIds } from '../knownIds';
import { readOptions, wholeNumber } from '../options';
import { Career, type Clear } from './Career';
import { growthTableOf, MEASURED_GROWTH_FILE } from './measuredGrowth';
import { paceOf } from './pace';

const { values } = readOptions({
  usage: 'npm run career --',
  about: "Plays a new player's first weeks headless, with a bot. See tools/career/README.md.",
  options: {
    days: { takes: wholeNumber(1), example: '60', initial: 30, help: 'how long the career lasts' },
    until: {
      takes: wholeNumber(1),
      example: '30',
      help: 'ends it earlier, after the day on which this chapter is cleared',
    },
    offers: { help: 'takes every reward that the web release gives in place of a video' },
    seed: { takes: wholeNumber(), example: '7', initial: 1, help: 'the random seed' },
    json: { help: 'prints one JSON object per line (`Clear` in Career.ts), without the summary' },
    record: {
      help: 'plays to the last chapter and rewrites measuredGrowth.csv, from which `battle --grown` takes its weapons',
    },
  },
});
if (values.until) requireIds('chapter', [values.until]);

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
const career = await Career.begin(values, (clear) => {
  clears.push(clear);
  console.log(values.json ? JSON.stringify(clear) : lineOf(clear));
});
// The recorded table needs a row for every chapter.
const lastDay = values.record ? Infinity : values.days;
/**
 * `record` overrides `until`; without either, the limit is the number of chapters in the table.
 */
const lastChapter = (!values.record && values.until) || Excel.dragonlevel_all.size;
// Chapters are cleared in order and reported once each, so the count of clears equals the last
// chapter cleared. The limits are checked between days only: with `until` 30, the day that brings
// the 30th clear is still played to its end and may add a 31st.
while (career.day < lastDay && clears.length < lastChapter) await career.playDay();

if (values.record) writeFileSync(MEASURED_GROWTH_FILE, growthTableOf(clears));
if (!values.json) {
  // The amounts are net, so a source that spends more gold than it gains shows a negative number.
  const gold = Array.from(career.goldBySource, ([source, amount]) => `${source} ${amount}`);
  console.log(
    `\nAfter day ${career.day}: ${clearedChapters()} chapters, ${career.battles} battles, ` +
      `level ${PlayerDataMgr.playerLevel}, power ${HallMgr.GetZhanLi()}.\nGold earned: ${gold.join(', ')}.`,
  );
  console.log(paceOf(clears, career.day));
}
// Problems go to stderr, which keeps the JSON lines on stdout parseable.
for (const problem of career.problems) console.error(problem);
if (career.problems.size > 0) process.exitCode = 1;
