/*
 * Checks what a side dungeon pays when it ends, first with DungeonPayout alone, then through the
 * result popup, and last the quit report from the pause. A payout can pay once and double once,
 * however often it is called. The popup pays a win as it opens, but holds back a loss while a
 * revive is on offer, and pays it when the popup closes without one.
 */
import { describe, expect, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { GameStatistics } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { UI_FenBenGame } from '@/hall/sidemode/UI_FenBenGame';
import { grantDueWeapons } from '@/hall/unlocks';
import { read, seen, texts } from '../eyes';
import { expectSaveEqualsMemory } from '../save/reload';
import { wait } from '../time';
import { openHall, overHall, prepareSave, press, slowVideos, useHall, useUpFreeVideos } from './hall';

useHall();

const WHEEL = { row: 2, shard: 27 };
const MARBLES = { row: 3, shard: 24 };

/**
 * The triples compared with it list 金币, 钻石 and shards in this order.
 */
const owned = (shard: number) => [PropId.金币, PropId.钻石, shard].map((id) => PlayerDataMgr.GetPropById(id));

// Progress above 1 counts as 1, and an amount below 1 pays nothing: 60 * 0.01 = 0.6 gives 0.
// Doubling tops up to twice the unrounded amount, so that loss ends with 1.2, paid as 1, and half
// a shard becomes a whole one.
test.each([
  { progress: 1.4, single: [1200, 60, 1], doubled: [2400, 120, 2] },
  { progress: 0.5, single: [600, 30, 0], doubled: [1200, 60, 1] },
  { progress: 0.03, single: [36, 2, 0], doubled: [72, 4, 0] },
  { progress: 0.01, single: [12, 0, 0], doubled: [24, 1, 0] },
  { progress: 0.0004, single: [0, 0, 0], doubled: [0, 0, 0] },
])('a loss at $progress pays each part of its reward once', ({ progress, single, doubled }) => {
  prepareSave({ chapter: 30 });
  const payout = new DungeonPayout(Excel.dragonenewmodule(MARBLES.row), 1, { isWin: false, progress });
  payout.pay();
  payout.pay();
  expect(owned(MARBLES.shard)).toEqual(single);
  expect([payout.payDouble(), payout.payDouble()]).toEqual([true, false]);
  expect([owned(MARBLES.shard), HallMgr.getFubenNandu(MARBLES.row)]).toEqual([doubled, 1]);
  // Parts that came to nothing are left out of the reward. Both lists are sorted by the same text
  // order, so the order of the parts doesn't matter.
  expect(payout.reward.map(({ count }) => count).sort()).toEqual(doubled.filter(Boolean).sort());
});

test.each([MARBLES, { row: 4, shard: 25 }, { row: 5, shard: 26 }, WHEEL])(
  'the third win in dungeon $row unlocks weapon $shard',
  ({ row, shard }) => {
    prepareSave({ chapter: 50 });
    // Each win brings one shard and the weapon needs three. grantDueWeapons is asked after every
    // win, so an unlock that comes too early also fails.
    const unlocksByWin = [1, 2, 3].map(() => {
      new DungeonPayout(Excel.dragonenewmodule(row), 1, { isWin: true, progress: 1 }).pay();
      return grantDueWeapons().includes(shard);
    });
    expect(unlocksByWin).toEqual([false, false, true]);
  },
);

describe('the result popup', () => {
  // -1 for `revivesLeft` means no revive at all, while 0 still offers one. The popup is opened
  // with progress 0.5, so a loss is worth half: 500, 25 and, for the single shard, 0.
  async function openResult(isWin: boolean, revivesLeft: number, prepare?: () => void) {
    await openHall({ chapter: 20, prepare });
    // These globals aren't arguments of the popup, so they must be in place before it opens.
    GameGlobalVariable.fuBenId = WHEEL.row;
    UI_FenBenGame.nownandu = 1;
    const [close, revive] = [vi.fn(), vi.fn()];
    void UIManager.open('home', 'UI_FuBenGameWin', true, isWin, close, revive, revivesLeft, 0.5);
    await wait(1.5);
    return { close, revive };
  }

  test('pays a win as it opens, and doubles it once', async () => {
    const { close } = await openResult(true, 4);
    expect([owned(WHEEL.shard), HallMgr.getFubenNandu(WHEEL.row), seen('ResetBtn')]).toEqual([
      [1000, 50, 1],
      2,
      null,
    ]);
    await expectSaveEqualsMemory();
    await press('DoubleBtn');
    await wait(1);
    expect([texts(seen('itemFather')!), seen('DoubleBtn')]).toEqual([['x2', 'x2000', 'x100'], null]);
    await press('closeBtn');
    expect([owned(WHEEL.shard), close.mock.calls.length, overHall()]).toEqual([[2000, 100, 2], 1, []]);
  });

  test.each([
    ['without a revive', -1, undefined],
    ['without a way to pay for a revive', 4, useUpFreeVideos],
  ])('pays a loss %s as it opens', async (_, revivesLeft, prepare) => {
    await openResult(false, revivesLeft, prepare);
    expect([owned(WHEEL.shard), seen('ResetBtn'), seen('DoubleBtn')]).toEqual([[500, 25, 0], null, null]);
    // Closing must not pay the loss a second time.
    await press('closeBtn');
    expect(owned(WHEEL.shard)).toEqual([500, 25, 0]);
  });

  test('pays nothing for a loss that is revived', async () => {
    const { close, revive } = await openResult(false, 0);
    expect(read('lastResetCountLabel')).toBe('剩余次数:1次');
    await press('ResetBtn');
    expect([owned(WHEEL.shard), revive.mock.calls.length, close.mock.calls.length]).toEqual([
      [0, 0, 0],
      1,
      0,
    ]);
  });

  test('pays a loss also if another screen closes it', async () => {
    const { close } = await openResult(false, 0);
    UIManager.closeView('home', 'UI_FuBenGameWin');
    expect([owned(WHEEL.shard), close.mock.calls.length]).toEqual([[500, 25, 0], 1]);
  });

  test('pays a player who leaves instead of reviving, and turns a video that ends afterwards into a voucher', async () => {
    const { revive } = await openResult(false, 0);
    // slowVideos keeps the video running until endVideo is called, so the popup can be closed in
    // between.
    const endVideo = slowVideos();
    await press('ResetBtn');
    await press('closeBtn');
    await endVideo('watched');
    expect([owned(WHEEL.shard), revive.mock.calls.length]).toEqual([[500, 25, 0], 0]);
    expect(PlayerDataMgr.GetPropById(PropId.免广卡)).toBe(1);
  });
});

test('leaving from the pause reports a quit before the mode ends', async () => {
  await openHall({ chapter: 20 });
  const calls: string[] = [];
  // Both callbacks write to one list, which records their order as well as their number.
  vi.spyOn(GameStatistics, 'game_quit').mockImplementation(() => void calls.push('quit'));
  void UIManager.open('home', 'UI_FuBenGamePause', true, { exitFunc: () => calls.push('exit') });
  await wait(1.5);
  await press('exitBtn');
  expect([calls, overHall()]).toEqual([['quit', 'exit'], []]);
});
