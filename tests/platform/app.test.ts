/* The whole game in a scripted native app. */
import { describe, expect, test, vi } from 'vitest';
import type { MemoryDisk } from '@/engine/storage';
import { IapShopId, PropId } from '@/core/Const_Common';
import type { HostScript } from '../lib-sdk/scriptedHost';
import { copyOf, startApp } from './startApp';

/**
 * Product ids as the store lists them in an open order. In these tests a delivered small pack adds
 * 250 diamonds and a large one 1250, so a sum shows which pack was credited and how often.
 */
const PACK = { small: 'game.vessiron.main.diamondpack1', large: 'game.vessiron.main.diamondpack2' };

describe('a paid order', () => {
  test('is on disk before it is acknowledged, and is not credited again after a reload', async () => {
    const app = await startApp();
    let atAcknowledgement!: MemoryDisk;
    // The copy is taken inside the hook because the live disk may change afterwards. It holds what
    // would be left if the app died at the moment of acknowledgement.
    app.host.onAcknowledge = () => (atAcknowledgement = copyOf(app.disk));
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.pay('A');
    app.pay('A');
    expect([app.diamonds(), app.host.violations]).toEqual([250, []]);

    // The app dies before the acknowledgement reaches the store.
    const again = await startApp({ orders: [{ orderNo: 'A', prodId: PACK.small }] }, atAcknowledgement);
    // The restarted app has the snapshot while the store still lists A as open. The check must
    // recognise the order from the save: A leaves the list, but the sum stays at 250 instead of
    // 500.
    again.GameStatistics.checkFailOrders();
    await again.play(0.1);
    expect([again.diamonds(), again.host.orders]).toEqual([250, []]);
  });

  test('that overlaps another brings its own goods; an unknown product stays open', async () => {
    const app = await startApp();
    app.GameStatistics.checkFailOrders();
    await app.play(0.1);
    app.PlayerShopMgr.buy(IapShopId.钻石礼包2);
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    const unknown = { orderNo: 'X', prodId: 'game.vessiron.main.later' };
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }, unknown];
    // A arrives while requests for both packs are out. Its product is the small pack, so 250 is
    // right; 1250 would mean that the goods were taken from the first request. B comes with a
    // failure code and adds nothing.
    app.pay('A');
    app.pay('B', -1);
    await app.play(31);
    expect([app.diamonds(), app.host.orders]).toEqual([250, [unknown]]);
  });

  test('that follows a request which the store ignored is delivered at once and refreshes its screen', async () => {
    const app = await startApp();
    app.GameStatistics.checkFailOrders();
    await app.play(0.1);
    const refresh = vi.fn();
    app.PlayerShopMgr.buy(IapShopId.钻石礼包2);
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1, refresh);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }];
    // The first request got no answer, so this report belongs to the second. The tenth of a second
    // that follows leaves no time for a late fallback.
    app.pay('A');
    await app.play(0.1);
    expect([app.diamonds(), app.host.orders, refresh.mock.calls.length]).toEqual([250, [], 1]);
  });

  test('stays unacknowledged while the save fails, and is acknowledged without a second credit once it works', async () => {
    const app = await startApp();
    app.GameStatistics.checkFailOrders();
    await app.play(0.1);
    // Writes throw from here until mockRestore. Acknowledging now would close the order with
    // nothing saved, and a crash would then lose the goods.
    const full = vi.spyOn(app.disk, 'setItem').mockImplementation(() => {
      throw new Error('The disk is full');
    });
    app.PlayerShopMgr.buy(IapShopId.钻石礼包2);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.large }];
    app.pay('A');
    await app.play(1);
    expect(app.host.orders).toHaveLength(1);
    full.mockRestore();
    // No new report comes, so the app must return to the order by itself within these 31 seconds.
    // The total of 1250, not 2500, shows that a retry must not credit the pack again.
    await app.play(31);
    expect([app.diamonds(), app.host.orders]).toEqual([1250, []]);
    expect((await startApp({}, app.disk)).diamonds()).toBe(1250);
  });

  test('is acknowledged once, even if the store reports it again while its goods are uploaded', async () => {
    const app = await startApp();
    app.GameStatistics.checkFailOrders();
    await app.play(0.1);
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }];
    app.pay('A');
    // The second report comes before any time has passed for the upload. The acknowledgement calls
    // are counted too, because the sum could be right while the store is told twice.
    app.pay('A');
    await app.play(1);
    expect([app.diamonds(), app.called('buySuccessCallBackFormUserStatic').length]).toEqual([250, 1]);
  });

  test('stays unacknowledged if its upload fails while the answer to an earlier one arrives', async () => {
    const app = await startApp({ archive: '{}' });
    app.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await app.play(5);
    const { archive } = app.host;
    // The test answers the uploads.
    app.host.keepsArchives = false;
    // The host no longer answers uploads by itself, so the test picks the order and the result of
    // the answers: 1 for success, -1 for failure.
    const answer = (code: number) =>
      app.host.reply('uploadCloudArchiveCallback', { key: 'game.vessiron.main-1.0.0', code });
    app.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await app.play(0.1);
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }];
    app.pay('A');
    await app.play(0.1);
    // The first answer belongs to the upload with the coin, the second to the one with the
    // purchase. Taking the success for the wrong upload would close the order although the stored
    // archive does not contain it.
    answer(1);
    answer(-1);
    await app.play(1);
    expect([app.host.archive, app.host.orders.length]).toEqual([archive, 1]);
    app.host.keepsArchives = true;
    await app.play(61);
    expect([app.host.archive!.includes('"A"'), app.host.orders]).toEqual([true, []]);
  });

  test('is acknowledged although the archive is always read as it was before the last upload', async () => {
    const app = await startApp({ archive: '{}' });
    let [older, latest] = [app.host.archive, app.host.archive];
    // Reads lag one upload behind: after uploads U1 and U2 a read returns U1, and after U1 alone
    // it still returns '{}'.
    Object.defineProperty(app.host, 'archive', {
      get: () => older,
      set(text: string) {
        [older, latest] = [latest, text];
      },
    });
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }];
    app.pay('A');
    // The upload that carries A cannot be read back until another one follows. The coins change
    // the save and so give the app something to upload.
    for (let battle = 0; battle < 3; battle++) {
      await app.play(5);
      app.PlayerDataMgr.AddPropById(PropId.金币, 1);
    }
    await app.play(1);
    expect(app.host.orders).toEqual([]);
  });

  test('does not hold up the upload of a player who leaves at once', async () => {
    const app = await startApp({ archive: '{}' });
    app.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await app.play(5);
    // A null code leaves the next pull unanswered, so an upload that waits for that answer would
    // hang.
    app.host.pullCodes = [null];
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.pay('A');
    await app.play(0.1);
    app.PlayerDataMgr.AddPropById(PropId.金币, 1110);
    app.hostEvents.emit('hide');
    await app.settle();
    expect(JSON.parse(app.host.archive!)).toMatchObject({
      'playerData-release-global': { propMap: { [PropId.金币]: 1111 } },
    });
  });

  test('is acknowledged in an app that keeps no archives', async () => {
    const app = await startApp({ keepsArchives: false });
    app.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    app.host.orders = [{ orderNo: 'A', prodId: PACK.small }];
    app.pay('A');
    await app.play(30);
    expect([app.diamonds(), app.host.orders]).toEqual([250, []]);
  });

  test('is not delivered again by a device that comes back after hundreds of newer ones', async () => {
    const phone = await startApp();
    const buy = (orderId: string) => {
      phone.PlayerShopMgr.buy(IapShopId.钻石礼包1);
      phone.pay(orderId);
    };
    buy('old');
    await phone.play(5);
    // This disk knows the order 'old' but none of the 200 that follow. The tablet later starts
    // with it and with the phone's newest archive.
    const disk = copyOf(phone.disk);
    for (let i = 0; i < 200; i++) buy(`new ${i}`);
    await phone.play(5);
    const tablet = await startApp({ archive: phone.host.archive }, disk);
    await tablet.play(1);
    // One old and 200 new packs make 201. A total of 202 packs would mean that 'old' was credited
    // from both the disk and the archive.
    expect(tablet.diamonds()).toBe(201 * 250);
  });

  test('that another device has replaced comes back on a device without a store', async () => {
    const first = await startApp();
    const { prepareSave } = await import('../../tools/prepareSave');
    prepareSave({ chapter: 3 });
    await first.play(5);
    const disk = copyOf(first.disk);
    first.PlayerShopMgr.buy(IapShopId.钻石礼包1);
    first.pay('A');
    await first.play(1);
    // Six failed pulls make this device play on from the disk alone, without knowing of order A.
    // Its fifty gains are written to the same disk object that the next start uses.
    const second = await startApp({ pullCodes: Array(6).fill(-1) }, disk);
    for (let i = 0; i < 50; i++) second.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await second.play(1);
    // The disk brings the 50 coins and the archive brings the 250 diamonds of A. With no store to
    // ask, the order must be recovered from the archive, without giving up the progress on the
    // disk.
    const later = await startApp({ archive: first.host.archive, hasStore: false }, disk);
    expect([later.diamonds(), later.PlayerDataMgr.GetPropById(PropId.金币)]).toEqual([250, 50]);
  });
});

describe('the cloud archive', () => {
  test('restores a player onto an empty device, also after two failed pulls, and is never logged', async () => {
    const first = await startApp();
    first.PlayerShopMgr.buy(IapShopId.终生卡);
    first.pay('A');
    await first.play(0.1);
    const second = await startApp({ archive: first.host.archive, pullCodes: [-1, -1] });
    expect([second.diamonds(), second.PlayerDataMgr.GetYueKaEndTime(3)]).toEqual([3000, 999]);
    expect([...first.lines, ...second.lines].join()).not.toContain('propMap');
  });

  // The number is the count of pulls expected: failures are repeated up to six times, while a pull
  // without an answer is not repeated. Without a successful pull an upload could replace an
  // archive that nobody has read.
  test.each<[string, Partial<HostScript>, number]>([
    ['six failures', { archive: '{}', pullCodes: Array(6).fill(-1) }, 6],
    ['silence', { archive: '{}', pullCodes: [null] }, 1],
  ])('after %s the game starts and uploads nothing', async (_, script, pulls) => {
    const app = await startApp(script);
    app.PlayerDataMgr.AddJiJinBuyTime();
    await app.play(5);
    expect([app.called('pullCloudArchive').length, app.called('uploadCloudArchive')]).toEqual([pulls, []]);
    expect(app.seconds).toBeLessThan(25);
  });

  test('that is damaged is kept under a key of its own before anything replaces it', async () => {
    const archive = '{"playerData-release-global":{"prop';
    const app = await startApp({ archive });
    // The order of the calls matters: the damaged text goes out first, unchanged and under a
    // different key, and the new save follows. The other way round, a crash in between could lose
    // the old text.
    const [kept, next] = app.called('uploadCloudArchive') as string[][];
    expect([kept[1] === next[1], kept[2]]).toEqual([false, archive]);
    expect(JSON.parse(app.host.archive!)).toHaveProperty('playerData-release-global');
  });

  test('that was wiped counts as empty and takes uploads again', async () => {
    const app = await startApp({ archive: 'null' });
    expect(app.host.archive).toContain('propMap');
  });
});

test.each<[string, Partial<HostScript>, number]>([
  ['a store', {}, 1],
  ['a store that the operator has switched off', { parameters: { purchase_Config: '0' } }, 0],
  ['a missing host class', { defect: 'missing' }, 0],
])('purchases in an app with %s', async (_, script, expected) => {
  const app = await startApp(script);
  expect([app.GameStatistics.purchase_Config, app.called('loadProductInfoStatic').length]).toEqual([
    expected,
    expected,
  ]);
});

test('a store that connects while the hall is open sells from the next tab on', async () => {
  const order = { orderNo: 'A', prodId: PACK.small };
  const app = await startApp({ hasStore: false, orders: [order] });
  const { openHall } = await import('../hall/hall');
  const { ModuleIndexs } = await import('@/hall/Const_Module');
  const { seen, texts } = await import('../eyes');
  const sellsCards = () => texts(seen('rightCBLNode')!).includes('月卡');
  const hall = await openHall({ chapter: 2 });
  expect(sellsCards()).toBe(false);
  app.host.hasStore = true;
  // The store has connected by now, and opening this tab must make the app notice it. The products
  // are loaded once, the open order A is settled, and the cards appear on the next tab shown.
  void hall.ShowViewByType(ModuleIndexs.Shop, true);
  await app.play(1);
  expect([texts(seen('diamondShopFather')!).includes('$0.99'), app.host.orders]).toEqual([true, []]);
  await hall.ShowViewByType(ModuleIndexs.Fighting, true);
  expect([sellsCards(), app.called('loadProductInfoStatic').length]).toEqual([true, 1]);
});

test('battles, items and videos are reported, and the review prompt starts with the second win', async () => {
  const app = await startApp();
  const { events } = app.host;
  const last = (name: string) => events.findLast(([sent]) => sent === name)?.[1];
  const battle = {
    mode_name: 'Main',
    mode_level: 1,
    mode_difficulty: '普通',
    user_level: 0,
    mode_level_maxscore: 1,
  };
  expect(last('game_start')).toMatchObject({
    ...battle,
    mode_level_progress: 0,
    comat_effectiveness: app.HallMgr.GetZhanLi(),
  });

  app.PlayerDataMgr.AddPropById(PropId.钻石, 100);
  app.PlayerDataMgr.UsePropById(PropId.钻石, 88, '商城购买');
  expect(last('item_cost')).toEqual({
    mode_level_maxscore: 1,
    item_name: '钻石',
    item_number: 88,
    item_count: 12,
    item_system: '商城购买',
  });

  const rewarded = vi.fn();
  void app.ADMgr.showRewardedVideo('战斗复活', rewarded);
  await app.play(0.1);
  app.host.reply('afterVideo', { result: 0 });
  await app.play(0.1);
  expect([last('video_play1'), rewarded.mock.calls.length]).toMatchObject([
    { ...battle, video_name: '战斗复活' },
    1,
  ]);

  // Each entry is the running total of prompts after a win, so [0, 1, 2] means none after the
  // first win and one after each of the next two.
  const prompts = [1, 2, 3].map(() => {
    app.TdanalyticsMgr.track_stage_suc({
      stage_id: 1,
      stage_type: '普通',
      card_list: [],
      is_first: true,
      stage_ipu: 0,
    });
    return app.called('showEvaluate').length;
  });
  expect([prompts, last('game_complete')?.mode_level_progress, app.host.violations]).toEqual([
    [0, 1, 2],
    100,
    [],
  ]);
});

test('a lost report of a video costs neither the next video nor the music, and nothing is paid twice', async () => {
  const app = await startApp();
  const { tap } = await import('../finger');
  const middle = { x: 375, y: 600 };
  const rewarded = vi.fn<() => void>();
  const watch = () => app.ADMgr.showRewardedVideo('战斗复活', rewarded);
  const state = () => [
    app.called('showVideoStatic').length,
    app.sound.musicPlays,
    app.ADMgr.isBusy,
    rewarded.mock.calls.length,
  ];
  await app.play(1);
  void watch();
  await app.play(1);
  // A second request and an early tap, one second into the video, must change nothing. The later
  // tap, after three seconds, ends the wait for the missing report: the music returns and no
  // reward is paid.
  await Promise.all([watch(), tap(middle)]);
  expect(state(), 'during the video').toEqual([1, false, true, 0]);
  await app.play(2);
  await tap(middle);
  expect(state(), 'back in the game').toEqual([1, true, false, 0]);
  void watch();
  await app.play(0.1);
  expect(state(), 'during the next video').toEqual([2, false, true, 0]);
  for (let report = 0; report < 2; report++) {
    app.host.reply('afterVideo', { result: 0 });
    await app.play(0.1);
  }
  expect(state(), 'after its report').toEqual([2, true, false, 1]);
});

test.each([
  ['1_25', 2500],
  ['1_5', 150],
  ['1', 150],
  ['0_30', 0],
])('the compensation for the mark %s is %i diamonds, once', async (IAAVersionUser, expected) => {
  const app = await startApp({ parameters: { IAAVersionUser } });
  const { TipMgr } = await import('@/ui/TipMgr');
  const dialog = vi.spyOn(TipMgr, 'showDialog').mockImplementation(() => {});
  // Two calls before the player confirms may both open a dialog, and the loop below confirms
  // whatever was opened. The sum must still be paid once, and the call after that must open
  // nothing, since splice has emptied the list.
  app.GameStatistics.CloudArchiveConfig();
  app.GameStatistics.CloudArchiveConfig();
  for (const [{ confirm }] of dialog.mock.calls.splice(0)) confirm?.();
  app.GameStatistics.CloudArchiveConfig();
  expect([app.diamonds(), dialog.mock.calls]).toEqual([expected, []]);
});
