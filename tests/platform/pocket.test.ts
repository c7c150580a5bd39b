/* A host's answers to a player who has put the phone away meanwhile. */
import { expect, test } from 'vitest';
import { loadSdk } from '../lib-sdk/sdk';
import { pickUpPhone } from '../phone';

/**
 * In seconds, the unit that play and putAway are given here.
 */
const MINUTE = 60;

async function start() {
  const results = { isVideoReadyStatic: true, isSupportZhichiQianStatic: true };
  const sdk = await loadSdk('Android', { results });
  sdk.GameHelper.GameStatistics.EnterGame('G');
  return { ...sdk, phone: await pickUpPhone() };
}

test('the cloud archive still arrives when the player leaves during the start', async () => {
  const { GameHelper, phone, reply } = await start();
  const { CloudArchive } = await import('@/platform/app/CloudArchive');
  const archive = new CloudArchive(GameHelper.AppUtil).pull('key');
  await phone.play(1);
  // The pull is still open while the timers run on for a minute. If that minute counted towards a
  // time limit, the pull would have given up before the reply below.
  await phone.putAway(MINUTE, 'timers run');
  await phone.play(1);
  reply('pullCloudArchiveCallback', { key: 'key', code: 1, value: 'saved' });
  expect(await archive).toBe('saved');
});

test('a video that was watched to its end pays, however long the phone lay locked', async () => {
  const { GameHelper, phone, reply } = await start();
  const { appAds } = await import('@/platform/app/appAds');
  const { appEvents } = await import('@/platform/app/appEvents');
  const events = appEvents(GameHelper, () => ({ levelId: 1, difficulty: '', videosWatched: 0 }));
  const ads = appAds(GameHelper.AdsVideoManager, events, (ad_scene) => ({ ad_scene }));
  const video = ads.showRewardedVideo('revive', 0, () => {});
  // The report comes after twenty minutes with the app frozen. The wait for it must survive the
  // gap, or the video would not end as 'watched'.
  await phone.putAway(20 * MINUTE, 'frozen');
  await phone.play(1);
  reply('afterVideo', { result: 0 });
  expect(await video).toBe('watched');
});

test('time away is neither reported as play nor made up for with checks for open orders', async () => {
  const { GameHelper, phone, called } = await start();
  GameHelper.Pay.checkFailOrders(() => true);
  await phone.play(5);
  // Reads off the calls made so far, so that the list expected below begins with the absence.
  called();
  await phone.putAway(8 * MINUTE, 'timers run');
  await phone.play(50);
  // The duration is the five seconds played before leaving, not the 480 spent away. One check for
  // open orders follows, instead of a burst for those missed.
  expect(called(/FailedOrders|onNewEvent/)).toEqual([
    'onNewEvent gaming {"game_name":"G","_duration":5}',
    'getFailedOrdersByPlatStatic',
  ]);
});
