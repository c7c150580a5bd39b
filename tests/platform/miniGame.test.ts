/* The whole game in a fake mini-game host. */
import { describe, expect, test, vi } from 'vitest';
import { FeedSceneId } from '@/core/Const_Common';
import type { Callbacks, LaunchOptions, ShareOptions } from '@/platform/mini-game/MiniGameApi';
import { startMiniGame, type HostName } from './startMiniGame';

/**
 * Returns the first argument of the latest call, or undefined if there was none. The type is a
 * plain cast, so the caller must name the right one.
 */
const lastArgument = <T>(spy: ReturnType<typeof vi.fn>) => spy.mock.lastCall?.[0] as T;

test('the start logs the player in, reports it to analytics and keeps the token out of the log', async () => {
  const { User, analytics, lines, HallMgr, TdanalyticsMgr } = await startMiniGame('wx');
  expect([User.uId, analytics.login.mock.calls, analytics.userSet.mock.calls]).toEqual([
    '7',
    [['open-7']],
    [[{ user_group: 2 }]],
  ]);
  expect(analytics.track.mock.calls.map(([name]) => name)).toEqual(
    expect.arrayContaining(['user_register', 'login', 'stage_start']),
  );
  expect(lines.join()).not.toContain('SECRET');

  // The videos are summed over the levels and their inner keys: 2 + 1 + 4 = 7, the total_ipu
  // expected below.
  HallMgr.hallData.gameVideoCount = { 3: { 0: 2, 1: 1 }, 5: { 0: 4 } };
  TdanalyticsMgr.track_recharge(68, 'yueka_2');
  expect(analytics.setSuperProperties).toHaveBeenLastCalledWith({ total_ipu: 7 });
  expect(analytics.track.mock.lastCall).toMatchObject([
    'recharge',
    { order_id: '', pay_amount: 68, current_stage_id: 1 },
  ]);
});

// The last column names just the values that differ from an ordinary launch. The scene may be a
// number or a string, and the same value can depend on the host: the feed query sets sceneId on
// tt, but on wx it is ignored.
test.each<[HostName, LaunchOptions, object]>([
  [
    'tt',
    { scene: '023041', query: { feed_game_scene: 1, feed_game_extra: 'yueka' } },
    { sceneId: 1, typeName: 'yueka', reports: 1 },
  ],
  ['tt', { scene: 103041 }, { sceneId: 3 }],
  ['tt', { scene: '021036', query: { guanka: '12' } }, { isSiderCall: true, videoGameId: 12 }],
  ['tt', { scene: '101020' }, { isTableCall: true }],
  ['wx', { scene: 1089, query: { feed_game_scene: 1 } }, { isSiderCall: true }],
  ['bl', { scene: '021036' }, { isSiderCall: true }],
  ['ks', {}, { isSiderCall: true }],
])('a launch on %s with %j', async (name, launch, expected) => {
  const { PlatformMgr, mg } = await startMiniGame(name, launch);
  const { isSiderCall, isTableCall, videoGameId } = PlatformMgr;
  const ordinary = {
    sceneId: -1,
    typeName: '',
    isSiderCall: false,
    isTableCall: false,
    videoGameId: 0,
    reports: 0,
  };
  // The count is read before GetFeedSceneId is called below, so the report must have been sent
  // during the start.
  const reports = mg.reportScene.mock.calls.length;
  expect({ ...PlatformMgr.GetFeedSceneId(), isSiderCall, isTableCall, videoGameId, reports }).toEqual({
    ...ordinary,
    ...expected,
  });
});

test('a feed subscription needs an app id, asks the player, and reports when the content will be ready', async () => {
  const { PlatformMgr, GameConfig, Excel, mg, sdk, clock, toasts, emit } = await startMiniGame('tt');
  const [onOk, onFail] = [vi.fn(), vi.fn()];
  const send = () => PlatformMgr.SendFeedGame(FeedSceneId.离线收益场景, 'yueka', onOk, onFail);
  const status = () => lastArgument<Callbacks<object>>(mg.checkFeedSubscribeStatus);
  send();
  expect([PlatformMgr.HaveFeedGame(), status()]).toEqual([false, undefined]);

  GameConfig.appConfig = { ...GameConfig.appConfig!, AppID: 'app' };
  // The made-up rows let the expected values be traced: row 3 gives the content 'C3' and an
  // interTime of 3, which becomes 3 * 60 = 180 seconds in ready_time.
  for (const row of Excel.subscribe_all.values())
    Object.assign(row, { appId: 'app', contentIDs: `C${row.id}`, interTime: row.id });
  // The player is not yet subscribed, so both rounds lead to the host's question, answered first
  // with a refusal and then with consent. The third send fails earlier, at the status check, and
  // its toast carries the host's message.
  for (const success of [false, true]) {
    send();
    status().success?.({ status: false });
    lastArgument<Callbacks<object>>(mg.requestFeedSubscribe).success?.({ success });
  }
  send();
  status().fail?.({ errMsg: 'offline' });
  expect([toasts, onOk.mock.calls.length, onFail.mock.calls.length]).toEqual([
    ['订阅失败！', '订阅成功！', '订阅失败！offline'],
    1,
    1,
  ]);
  clock.advance(1000);
  const feed = { scene: 1, content_ids: ['C3'] };
  expect([sdk.feedGameComplete.mock.calls, sdk.feedGameSubscriptions.mock.calls]).toEqual([
    [[feed]],
    [[{ ...feed, extra: 'yueka', ready_time: Math.floor(clock.now() / 1000) + 180 }]],
  ]);

  // An existing subscription needs no question. Leaving sends the waiting report at once, and the
  // second that passes afterwards must not send it again, so the count stays at 2.
  send();
  status().success?.({ status: true });
  emit('hide');
  expect(sdk.feedGameSubscriptions).toHaveBeenCalledTimes(2);
  clock.advance(1000);
  expect(sdk.feedGameSubscriptions).toHaveBeenCalledTimes(2);
});

describe('on WeChat', () => {
  test('a share counts after two seconds away, or at the third attempt', async () => {
    const { PlatformMgr, mg, emit, clock } = await startMiniGame('wx');
    expect(lastArgument<() => ShareOptions>(mg.onShareAppMessage)().title).toBe('在吗？这游戏不错，一起呀');
    const outcomes: boolean[] = [];
    // Exactly 2000 ms is still too short, while 2001 counts. The first 100 succeeds as the third
    // attempt after two failures; the next 100 fails, so a success starts the count anew.
    for (const away of [1500, 2000, 100, 100, 2001]) {
      PlatformMgr.share({ success: () => outcomes.push(true), fail: () => outcomes.push(false) });
      emit('hide');
      clock.setDate(clock.now() + away);
      emit('show');
    }
    expect(outcomes).toEqual([false, false, true, false, true]);
  });

  test('only accepted message templates are registered', async () => {
    const { PlatformMgr, mg, sdk, toasts } = await startMiniGame('wx');
    PlatformMgr.subscribeMessage(['a', 'b']);
    lastArgument<Callbacks<object>>(mg.requestSubscribeMessage).success?.({ a: 'reject', b: 'accept' });
    expect([sdk.subscriptions.mock.calls, toasts]).toMatchObject([[[{ tpl_id: 'b' }]], ['订阅成功！']]);
  });

  test('a video rewards only when watched to its end, and one that fails to load is retried', async () => {
    const { ADMgr, mg, ad, play, clock, toasts } = await startMiniGame('wx');
    ADMgr.preLoadVideo();
    const outcomes: string[] = [];
    async function watch(isEnded: boolean): Promise<void> {
      clock.advance(3000);
      void ADMgr.showRewardedVideo(
        '词条换一批',
        () => void outcomes.push('reward'),
        () => outcomes.push('nothing'),
      );
      await play(0.1);
      // The host reports the end twice, but one request may bring one outcome. In the last round
      // the ad has failed to load, so even a report with isEnded true pays nothing.
      for (let repeat = 0; repeat < 2; repeat++) ad.onClose.mock.calls[0][0]({ isEnded });
      await play(0.1);
    }
    // One failed load is made good by a retry, so this video still rewards. Further down the loads
    // keep failing, and the app gives up after four attempts with a single toast.
    ad.load.mockRejectedValueOnce(new Error('no fill'));
    await watch(true);
    await watch(false);
    ad.load.mockClear().mockRejectedValue(new Error('no fill'));
    await watch(true);
    expect([outcomes, toasts]).toEqual([['reward', 'nothing', 'nothing'], ['视频加载失败，请稍后再试！']]);
    expect(
      [ad.load, mg.createRewardedVideoAd, mg.gravity.adShowEvent].map(({ mock }) => mock.calls.length),
    ).toEqual([4, 1, 1]);
  });

  test.each([
    ['load', 'after'],
    ['show', 'after'],
    ['show', 'while'],
  ] as const)(
    'a late video pays: the next one fails to %s, and the report comes %s it fails',
    async (step, when) => {
      const { ADMgr, ad, play, clock, toasts } = await startMiniGame('wx');
      const { tap } = await import('../finger');
      const rewards: string[] = [];
      const fail = () => ad.onError.mock.calls[0][0]({ errCode: 1004, errMsg: 'no fill' });
      const close = () => ad.onClose.mock.calls[0][0]({ isEnded: true });
      async function watch(name: string): Promise<void> {
        clock.advance(3000);
        // For the second video this tap ends the wait for the first, whose report has not come.
        // The first video stays owed, and a late report may still pay it.
        await tap({ x: 375, y: 600 });
        void ADMgr.showRewardedVideo('商店视频购买', () => void rewards.push(name));
        await play(0.1);
      }
      await watch('first');
      // The failure arrives twice, as an error event and as a rejected promise, yet one toast is
      // expected. In the 'while' case the report of the first video comes between the two and must
      // be credited to 'first', not to 'second'.
      ad[step].mockImplementation(async () => {
        fail();
        if (when === 'while') close();
        throw new Error('no fill');
      });
      await watch('second');
      expect([rewards, toasts]).toEqual([when === 'while' ? ['first'] : [], ['视频加载失败，请稍后再试！']]);
      // Some hosts report the error only now.
      fail();
      // The repeated reports must add nothing once 'first' is paid. In the 'while' case it has
      // been paid before this loop; in the others the first pass pays it.
      for (let report = 0; report < 2; report++) close();
      await play(0.1);
      expect(rewards).toEqual(['first']);
    },
  );

  test('a host that neither shows a video nor says so stops neither the game nor the music', async () => {
    const { ADMgr, sound, ad, play } = await startMiniGame('wx');
    const { tap } = await import('../finger');
    // A promise that never settles gives neither success nor error, so the tap has to end the
    // wait. Until then the game stays busy and silent.
    ad.show.mockReturnValue(new Promise(() => {}));
    void ADMgr.showRewardedVideo('商店视频购买', () => {});
    await play(14);
    expect([sound.musicPlays, ADMgr.isBusy]).toEqual([false, true]);
    await tap({ x: 375, y: 600 });
    expect([sound.musicPlays, ADMgr.isBusy]).toEqual([true, false]);
  });

  // With markPeopleCount at 5, interstitials go to players with a showFrequency from 1 to 4. Both
  // 0 and 5 lie outside that range.
  test.each([
    [0, 0],
    [1, 1],
    [4, 1],
    [5, 0],
  ])('a player to whom it shows %i ads sees %i interstitials after a win', async (showFrequency, shown) => {
    const { ADMgr, GameConfig, GameGlobalVariable, UIManager, mg, ad, play, until } =
      await startMiniGame('wx');
    GameGlobalVariable.config.markPeopleCount = 5;
    GameConfig.adConfig = { ADUnitId: ['unit-1'], ADInterId: ['unit-2'] };
    ADMgr.preLoadVideo();
    await play(1);
    ad.onLoad.mock.calls[0][0]({ showFrequency });
    UIManager.getViewByName('game', 'UI_Game')!.OnGameOver_Win();
    await until('UI_Game', 'UI_GameWin');
    expect(mg.createInterstitialAd.mock.calls).toHaveLength(shown);
  });
});

test('the ad units are fetched again when a video is wanted, if the start has not got them', async () => {
  const { ADMgr, GameConfig, HttpResponse, http, mg, play, clock } = await startMiniGame('ks');
  const file = new TextEncoder().encode('{"ADUnitId":["unit-3"]}');
  const fetched = vi.spyOn(http, 'transport');
  GameConfig.appConfig = { ...GameConfig.appConfig!, RemoteUrl: 'https://files.test/' };
  GameConfig.adConfig = null;
  // The failed first fetch must not be taken as an answer, although its body is valid. The second
  // fetch brings the unit and the third request uses it again, which makes two fetches and one ad
  // object.
  for (const status of [500, 200, 200]) {
    fetched.mockResolvedValue(new HttpResponse(status, '', {}, file));
    clock.advance(3000);
    void ADMgr.showRewardedVideo('词条换一批', () => {});
    await play(0.1);
  }
  expect([fetched.mock.calls.length, mg.createRewardedVideoAd.mock.calls]).toEqual([
    2,
    [[{ adUnitId: 'unit-3' }]],
  ]);
});

test('an interstitial plays only with a configured ad unit', async () => {
  const { ADMgr, GameConfig, mg, ad, play } = await startMiniGame('tt');
  mg.createInterstitialAd.mockReturnValue(ad);
  // The empty list comes first and must create no ad. The single creation and the single show
  // therefore belong to 'unit-2'.
  for (const ADInterId of [[], ['unit-2']]) {
    GameConfig.adConfig = { ADInterId };
    ADMgr.showInterstitialAd('place');
    await play(0.1);
  }
  expect([mg.createInterstitialAd.mock.calls, ad.show.mock.calls.length]).toEqual([
    [[{ adUnitId: 'unit-2' }]],
    1,
  ]);
});
