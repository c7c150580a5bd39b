/*
 * Plays simulated days with a Career and judges the gold, power and cleared chapters that come
 * out. A first day must give the same result twice for one seed, and a late day on a prepared save
 * must use up the dungeon runs and be paid for them. The last test plays nothing: it loads the
 * game for its tables and compares recorded growth with the recommended power.
 */
import { expect, test } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { recommendedPower } from '@/hall/fighting/chapters';
import { listedReward } from '@/save/dungeonTable';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { loadGame } from '../../tools/battle/stage';
import { median } from '../../tools/battle/summary';
import { Career, type Clear } from '../../tools/career/Career';
import { coinDungeon } from '../../tools/career/CoinDungeon';
import { measuredGrowthAt } from '../../tools/career/measuredGrowth';
import { botNameOf, sideDungeons } from '../../tools/career/SideDungeon';
import { prepareSave } from '../../tools/prepareSave';
import { range } from '../../tools/tables/rows';

async function firstDay(seed: number) {
  const clears: Clear[] = [];
  const career = await Career.begin({ seed }, (clear) => clears.push(clear));
  await career.playDay();
  // The clone freezes the save at the end of this day; globalData is shared state, and the caller
  // plays another career before it compares the two.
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

test('a late day visits every dungeon, and each run pays once', { timeout: 600_000 }, async () => {
  const career = await Career.begin({ seed: 1 }, () => {});
  prepareSave({ chapter: 51, items: { [PropId.钻石]: 2000 } });
  // Without the gold of the chapter chests the bot stays weak, so its fighting ends after two quick defeats.
  for (const chapter of range(1, 50)) Object.assign(HallMgr.GetChatperRewardIds(chapter, 0), [1, 1, 1]);
  await career.playDay();
  expect([...career.problems]).toEqual([]);

  // Regenerated stamina alone doesn't pay for all of these runs.
  expect(HallMgr.getFubenCount(coinDungeon().id)).toBe(coinDungeon().fubenfreecount);
  expect(career.goldBySource.get('coin-dungeon')).toBeGreaterThan(0);
  expect(sideDungeons()).toHaveLength(4);
  for (const row of sideDungeons()) {
    const name = botNameOf(row);
    // The gold received as a share of three full rewards at difficulty 1. If the list says 1000,
    // three wins give 3000 / 3000 = 1, while three losses at half progress give 0.5.
    const paidShare = career.goldBySource.get(name)! / (3 * listedReward(row, 1)[0].count);
    const isWon = HallMgr.getFubenNandu(row.id) > 1;
    expect(HallMgr.getFubenCount(row.id), name).toBe(3);
    expect(paidShare, name).toSatisfy((share: number) => (isWon ? share === 1 : share > 0 && share < 1));
  }
});

// If this fails after a change to the recommended power, run `npm run career -- --record`.
test('the recorded career cleared every chapter with roughly its recommended power', async () => {
  await loadGame();
  const ratios = range(1, Excel.dragonlevel_all.size).map(
    (chapter) => measuredGrowthAt(chapter).power / recommendedPower(chapter, 0),
  );
  for (let first = 0; first < ratios.length; first += 20) {
    // Judging the median of up to 20 chapters lets single outliers pass. With 117 chapters the
    // last group starts at 101 and holds 17.
    const usual = median(ratios.slice(first, first + 20));
    expect(usual, `from chapter ${first + 1}`).toBeGreaterThan(0.5);
    expect(usual, `from chapter ${first + 1}`).toBeLessThan(1.5);
  }
});
