import { expect, test } from 'vitest';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Career, type Clear } from '../../tools/career/Career';

async function firstDay(seed: number) {
  const clears: Clear[] = [];
  const career = await Career.begin({ seed, videos: 0 }, (clear) => clears.push(clear));
  await career.playDay();
  return { clears, problems: [...career.problems], save: structuredClone(PlayerDataMgr.globalData) };
}

test(
  'a first day turns its rewards into power, and repeats for the same seed',
  { timeout: 600_000 },
  async () => {
    const day = await firstDay(1);
    expect(day.problems).toEqual([]);
    expect(day.clears.length).toBeGreaterThanOrEqual(4);
    expect(day.clears.at(-1)!.power).toBeGreaterThan(1.5 * day.clears[0].power);
    expect(await firstDay(1)).toEqual(day);
  },
);
