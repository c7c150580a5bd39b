/*
 * Tests how a request for a rewarded video ends: with a reward, a failure or nothing, and what it
 * costs in free rewards, vouchers and counted videos. `ask` makes one request and reduces its
 * callbacks to a word; `askLater` first moves the clock so that the request isn't taken for a
 * double tap. The tests replace `ADMgr.provider` to choose how a video ends; without a provider
 * the reward is free, within limits that depend on the place. `newPlayer` runs before each test
 * because the managers and the clock are shared.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock, faults, Sprite } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Logic_Game } from '@/battle/Logic_Game';
import { ADMgr, type VideoEnd } from '@/platform/ADMgr';
import { FREE_PER_DAY, type AdPlace } from '@/platform/adPlaces';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { loadGame, newPlayer, openBattle, popups, press, toasts } from '../battle/popupStage';
import { seen } from '../eyes';
import { tap } from '../finger';
import { steps, until } from '../time';

beforeAll(loadGame);
beforeEach(newPlayer);

/** Offers of each kind: one of the day's ten, once per battle, and one that only its screen limits. */
const DOUBLE = '结算双倍领取';
const REVIVE = '战斗复活';
const GOODS = '商店视频购买';

const MIDDLE = { x: 375, y: 600 };

const vouchers = () => PlayerDataMgr.GetPropById(PropId.免广卡);
/**
 * The `false` selects the day's count, not the week's.
 */
const watched = () => HallMgr.GetTaskDataByType(TaskType.观看视频次数, false);

/** Requests a video and resolves to the outcome. `meanwhile` handles the voucher dialog. */
async function ask(meanwhile?: () => unknown, place: AdPlace = DOUBLE): Promise<string> {
  // Stays like this if neither callback runs, as when a request is ignored or the player backs
  // out.
  let outcome = 'nothing';
  const over = ADMgr.showRewardedVideo(
    place,
    () => void (outcome = 'reward'),
    () => (outcome = 'failure'),
  );
  // The dialog has to be answered before `over` is awaited, because the request doesn't settle
  // until then.
  if (meanwhile) {
    await until(() => popups().includes('UI_UseAdvoucher'));
    await meanwhile();
  }
  await over;
  return outcome;
}

async function askLater(meanwhile?: () => unknown, place?: AdPlace): Promise<string> {
  clock.advance(1000);
  return ask(meanwhile, place);
}

test('without a provider ten rewards a day are free, across restarts; vouchers work after that', async () => {
  // Noon keeps the ten requests, a second apart, within one calendar day.
  clock.setDate(new Date(2027, 0, 5, 12).getTime());
  for (let i = 0; i < FREE_PER_DAY; i++) {
    // The second argument is the caller's own limit, and the smaller number counts: after eight
    // rewards both calls give 2.
    expect([ADMgr.usesLeft(DOUBLE), ADMgr.usesLeft(DOUBLE, 3)]).toEqual([10 - i, Math.min(10 - i, 3)]);
    expect(await askLater()).toBe('reward');
  }
  // Loads the hall data again as a restart does, so the used rewards must come from the save.
  await HallMgr.init();
  expect([ADMgr.usesLeft(DOUBLE), await askLater(), toasts]).toEqual([
    0,
    'failure',
    ['今日免费福利已领完，明天再来吧'],
  ]);
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  const spend = () => {
    // With no provider there is no video to choose, so the dialog offers only the voucher.
    expect(seen('videoBtn')).toBeNull();
    return press('voucherBtn');
  };
  expect([ADMgr.usesLeft(DOUBLE), await askLater(spend)]).toEqual([1, 'reward']);
  clock.setDate(new Date(2027, 0, 6, 0, 1).getTime());
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  // A new day brings new free rewards, and they are used before the voucher, which remains.
  expect([await askLater(), vouchers()]).toEqual(['reward', 1]);
});

test("the battle's and the shop's offers leave the day's ten alone, and outlast them", async () => {
  for (let i = 0; i < FREE_PER_DAY; i++) HallMgr.addFreeVideo();
  // Twelve is more than the day's ten, which are already used up.
  for (let i = 0; i < 12; i++) expect(await askLater(undefined, GOODS)).toBe('reward');
  const revives = [];
  // One revival for each battle, although the caller would allow three.
  for (let i = 0; i < 2; i++) revives.push(ADMgr.usesLeft(REVIVE, 3), await askLater(undefined, REVIVE));
  expect(revives).toEqual([1, 'reward', 0, 'failure']);
  Logic_Game.choose({ levelId: 1 });
  // Choosing a battle renews the revival. The 13 videos are twelve purchases and one revival;
  // `addFreeVideo` alone doesn't count as watching.
  expect([ADMgr.usesLeft(REVIVE, 3), HallMgr.getFreeVideoCount(), watched()]).toEqual([1, 10, 13]);
  ADMgr.provider = { showRewardedVideo: async () => 'watched' };
  // With a provider only the callers' own limits remain, even though the ten free rewards are
  // gone.
  expect([ADMgr.usesLeft(REVIVE, 3), ADMgr.usesLeft(DOUBLE, 2)]).toEqual([3, 2]);
});

// The last three columns are the outcome, the vouchers left of two, and the videos counted. In the
// last case no button is pressed, so closing the screens must settle the request, or `ask` would
// wait forever.
test.each([
  ['spends it', () => press('voucherBtn'), 'reward', 1, 0],
  ['prefers the video', () => press('videoBtn'), 'reward', 2, 1],
  ['backs out', () => press('closeBtn'), 'nothing', 2, 0],
  ['loses the question with all screens', () => UIManager.closeAll(), 'nothing', 2, 0],
])('a player with a voucher %s', async (_, answer, outcome, left, videos) => {
  ADMgr.provider = { showRewardedVideo: async () => 'watched' };
  PlayerDataMgr.AddPropById(PropId.免广卡, 2);
  expect([await ask(answer), vouchers(), watched(), popups()]).toEqual([outcome, left, videos, []]);
});

test('a double tap is one request, and the provider is asked at most once every three seconds', async () => {
  expect([await ask(), await ask()]).toEqual(['reward', 'nothing']);
  ADMgr.provider = { showRewardedVideo: async () => 'skipped' };
  // The requests are one second apart: the first reaches the provider, the next two fall within
  // its three seconds, and the fourth reaches it again.
  expect([await askLater(), await askLater(), await askLater(), await askLater()]).toEqual([
    'failure',
    'nothing',
    'nothing',
    'failure',
  ]);
  // A skipped video shows no message and uses no free reward; the 1 comes from the first request,
  // made without a provider.
  expect([toasts, HallMgr.hallData.freeVideoCount]).toEqual([[], 1]);
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  clock.advance(3000);
  const askAgain = async () => {
    // A second request while the dialog is open must return at once. The race turns one that hangs
    // into a failed comparison.
    expect(await Promise.race([askLater(), steps(9)])).toBe('nothing');
    await press('voucherBtn');
  };
  expect(await ask(askAgain)).toBe('reward');
});

test("a free reward that can't be given is not counted", async () => {
  // Returning `false` says that the reward wasn't given. Nothing was watched, so there is no
  // voucher in return either.
  await ADMgr.showRewardedVideo(DOUBLE, () => false);
  expect([HallMgr.getFreeVideoCount(), vouchers()]).toEqual([0, 0]);
});

test('a video whose end is not reported keeps nothing waiting, and pays once if the report comes late', async () => {
  // Keeps the resolvers, so that the test decides when, and in which order, the videos report
  // their end.
  const videos: ((end: VideoEnd) => void)[] = [];
  ADMgr.provider = {
    showRewardedVideo(_place, _retries, onStart) {
      onStart();
      return new Promise((end) => videos.push(end));
    },
  };
  const rewards: string[] = [];
  const watch = (name: string, isWanted: boolean) => {
    clock.advance(3000);
    return ADMgr.showRewardedVideo(GOODS, () => {
      rewards.push(name);
      return isWanted;
    });
  };
  const first = watch('first', true);
  await until(() => videos.length === 1);
  await tap(MIDDLE);
  expect(ADMgr.isBusy, 'while the video appears').toBe(true);
  // A tap just after the start doesn't end the wait, since the video may still be appearing. One
  // made three seconds later shows that the player is back in the game.
  clock.advance(3000);
  await tap(MIDDLE);
  await first;
  expect(ADMgr.isBusy).toBe(false);

  void watch('second', false);
  await until(() => videos.length === 2);
  // The late report pays the first request but must not end the second, which is still running.
  videos[0]('watched');
  await steps(2);
  expect([rewards, ADMgr.isBusy, vouchers()]).toEqual([['first'], true, 0]);
  videos[1]('watched');
  await steps(2);
  // The second reward was refused after its video had been watched, so the player gets a voucher
  // instead.
  expect([rewards, ADMgr.isBusy, vouchers()]).toEqual([['first', 'second'], false, 1]);
});

test('a provider that throws counts as a video that failed to load', async () => {
  const logged = vi.spyOn(faults, 'sink').mockImplementation(() => {});
  ADMgr.provider = { showRewardedVideo: () => Promise.reject(new Error('broken')) };
  expect([await ask(), toasts.length, logged.mock.calls.length]).toEqual(['failure', 1, 1]);
  // Clears the fault that this test causes on purpose, so that it isn't counted afterwards.
  faults.count = 0;
});

test.each([
  ['without a provider', null, 'ui/gift_sun', 'ui/gift_sun'],
  ['with a provider', { showRewardedVideo: vi.fn() }, 'ui/video_sun', 'res/icon/mianGuangIcon'],
])('the mark on a video button shows what a tap leads to, %s', async (_, provider, plain, withVoucher) => {
  ADMgr.provider = provider;
  (await openBattle()).OnGameOver_Win();
  await until(() => seen('playerAwardBtn') !== null);
  // The same sprite is checked throughout, so the mark has to follow the voucher count while the
  // screen stays open.
  const mark = seen('video')!.getComponent(Sprite)!;
  expect(mark.path).toBe(`common/${plain}`);
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  expect(mark.path).toBe(`common/${withVoucher}`);
  PlayerDataMgr.UsePropById(PropId.免广卡, 1);
  expect(mark.path).toBe(`common/${plain}`);
});
