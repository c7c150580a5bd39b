import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock, faults, Sprite } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { ADMgr, FREE_VIDEOS } from '@/platform/ADMgr';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { loadGame, newPlayer, openBattle, popups, press, slowVideos, toasts } from '../battle/popupStage';
import { seen } from '../eyes';
import { until } from '../time';

beforeAll(loadGame);
beforeEach(newPlayer);

const vouchers = () => PlayerDataMgr.GetPropById(PropId.免广卡);
const watched = () => HallMgr.GetTaskDataByType(TaskType.观看视频次数, false);

/** Requests a video and resolves to the outcome. `meanwhile` handles the voucher dialog. */
async function ask(meanwhile?: () => unknown): Promise<string> {
  let outcome = 'nothing';
  const over = ADMgr.showRewardedVideo(
    'test',
    () => (outcome = 'reward'),
    () => (outcome = 'failure'),
  );
  if (meanwhile) {
    await until(() => popups().includes('UI_UseAdvoucher'));
    await meanwhile();
  }
  await over;
  return outcome;
}

async function askLater(meanwhile?: () => unknown): Promise<string> {
  clock.advance(1000);
  return ask(meanwhile);
}

test('without a provider ten rewards a day are free, across restarts; vouchers work after that', async () => {
  clock.setDate(new Date(2027, 0, 5, 12).getTime());
  for (let i = 0; i < FREE_VIDEOS; i++) expect(await askLater()).toBe('reward');
  await HallMgr.init();
  expect([await askLater(), toasts]).toEqual(['failure', ['今日免费福利已领完，明天再来吧']]);
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  const spend = () => {
    expect(seen('videoBtn')).toBeNull();
    return press('voucherBtn');
  };
  expect(await askLater(spend)).toBe('reward');
  clock.setDate(new Date(2027, 0, 6, 0, 1).getTime());
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  expect([await askLater(), vouchers()]).toEqual(['reward', 1]);
});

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

test('a double tap is one request, and the provider is not called again within three seconds or while playing', async () => {
  expect([await ask(), await ask()]).toEqual(['reward', 'nothing']);
  ADMgr.provider = { showRewardedVideo: async () => 'skipped' };
  expect([await askLater(), await askLater(), await askLater(), await askLater()]).toEqual([
    'failure',
    'nothing',
    'nothing',
    'failure',
  ]);
  clock.advance(3000);
  const endVideo = slowVideos();
  const first = ask();
  await Promise.resolve();
  clock.advance(10_000);
  expect(await ask()).toBe('nothing');
  await endVideo('watched');
  expect([await first, toasts, HallMgr.hallData.freeVideoCount]).toEqual(['reward', [], 1]);
});

test('a provider that throws counts as a video that failed to load', async () => {
  const logged = vi.spyOn(faults, 'sink').mockImplementation(() => {});
  ADMgr.provider = { showRewardedVideo: () => Promise.reject(new Error('broken')) };
  expect([await ask(), toasts.length, logged.mock.calls.length]).toEqual(['failure', 1, 1]);
  faults.count = 0;
});

test.each([
  ['without a provider', null, 'ui/gift_sun', 'ui/gift_sun'],
  ['with a provider', { showRewardedVideo: vi.fn() }, 'ui/video_sun', 'res/icon/mianGuangIcon'],
])('the mark on a video button shows what a tap leads to, %s', async (_, provider, plain, withVoucher) => {
  ADMgr.provider = provider;
  (await openBattle()).OnGameOver_Win();
  await until(() => seen('playerAwardBtn') !== null);
  const mark = seen('video')!.getComponent(Sprite)!;
  expect(mark.path).toBe(`common/${plain}`);
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  expect(mark.path).toBe(`common/${withVoucher}`);
  PlayerDataMgr.UsePropById(PropId.免广卡, 1);
  expect(mark.path).toBe(`common/${plain}`);
});
