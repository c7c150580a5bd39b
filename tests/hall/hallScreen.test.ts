/*
 * Drives the real hall with taps, events and a clock that the tests move, and reads the result
 * from the nodes on the screen and from the save. It covers switching between tabs, the counters,
 * what pops up on arrival, the daily reset and the tutorial pointer. A test usually prepares a
 * save through openHall, acts, and compares what is shown; reload stands for a restart with the
 * same save. Spies and mocks on launches, downloads and purchases have to be in place before the
 * hall or page that asks for them opens.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock, step, touches } from '@/engine';
import { FeedGameExtra, FeedSceneId, GuideName, PropId, SkillId } from '@/core/Const_Common';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIManager } from '@/ui/UIManager';
import { ModuleIndexs } from '@/hall/Const_Module';
import { today } from '@/hall/today';
import { takeNewFeatures } from '@/hall/unlocks';
import { prepareSave } from '../../tools/prepareSave';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { shiftDays } from '../liveops/liveops';
import { ScriptedStore } from '../shop/ScriptedStore';
import { until, wait } from '../time';
import { openHall, overHall, press, reload, tapBackdrop, toasts, useHall } from './hall';

useHall();

/**
 * Pages stay children of moduleFather while hidden, so the active flag tells which are shown.
 * Returning a list lets a test notice two pages at once.
 */
const shownPages = () => seen('moduleFather')!.children.flatMap(({ active, name }) => (active ? name : []));
/**
 * A tab counts as selected if its check mark is seen. Two marked tabs would both be listed.
 */
const selectedTabs = () =>
  seen('bottomBtnFather')!.children.flatMap((tab) => (seen('isCheckNode', tab) ? tab.name : []));
/**
 * False as well while there is no loading component yet.
 */
const isCovered = () => LoadingMgr.loadingComp?.node.active ?? false;

describe('the tabs', () => {
  test('build a page once per hall, and show one at a time', async () => {
    await openHall();
    // Kept to compare by identity: coming back to the tab must show this very node, not a rebuilt
    // one.
    const fighting = seen('Module_Fighting')!;
    await press('tabWareHouse');
    expect([shownPages(), selectedTabs()]).toEqual([['Module_WareHouse'], ['tabWareHouse']]);
    // The head and the power counter are hidden on the warehouse page, and no loading overlay may
    // be left behind.
    expect([seen('headNode'), seen('powerNode'), isCovered()]).toEqual([null, null, false]);
    await press('tabFighting');
    expect(seen('Module_Fighting')).toBe(fighting);
    expect([shownPages(), read('levelLabel')?.length]).toEqual([['Module_Fighting'], 3]);

    await reload();
    // The restart closes the old hall, so the page held from before must be destroyed and a new
    // one shown.
    expect([fighting.isValid, shownPages()]).toEqual([false, ['Module_Fighting']]);
  });

  // The second case goes back to a page that is already built, so the warehouse, which takes
  // longer, must not replace it when it arrives late.
  test.each([
    [ModuleIndexs.Collectibles, 'Module_Collectibles', 'tabCollectibles'],
    [ModuleIndexs.Fighting, 'Module_Fighting', 'tabFighting'],
  ])('follow the last request if tab %i is chosen while a page loads', async (tab, page, button) => {
    await openHall();
    // Both requests go out without a wait between them, so the first page can't be finished when
    // the second is chosen.
    EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, ModuleIndexs.WareHouse);
    EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, tab);
    await wait(0.5);
    expect([shownPages(), selectedTabs(), isCovered()]).toEqual([[page], [button], false]);
  });

  test('the player can give up on a page unless it is the first, without which there is no way back', async () => {
    // Set before the hall opens, or the first page's request would go unrecorded. The spy still
    // lets the downloads through.
    const images = vi.spyOn(Downloads, 'requireImages');
    await openHall();
    await press('tabWareHouse');
    // In order of the calls: the fighting page while the hall opens, then the warehouse.
    expect(images.mock.calls.map(([, options]) => options)).toEqual([
      { canCancel: false },
      { canCancel: true },
    ]);
  });

  // The tab button and the head lead to the same page and share its lock: chapter 2 gives a toast
  // and stays, chapter 3 opens it.
  test.each([
    [2, 'tabUpLevel', 'Module_Fighting', '角色系统需要通关 第2章解锁'],
    [2, 'headBtn', 'Module_Fighting', '角色系统需要通关 第2章解锁'],
    [3, 'tabUpLevel', 'Module_UpLevel', ''],
    [3, 'headBtn', 'Module_UpLevel', ''],
  ])('at chapter %i "%s" leads to %s', async (chapter, button, page, toast) => {
    await openHall({ chapter });
    await press(button);
    // Strips the rich text tags from the toasts. An empty string thus also proves that none was
    // shown.
    expect([toasts.join().replace(/<.*?>/g, '').trim(), shownPages()]).toEqual([toast, [page]]);
  });

  test('light their red points as soon as something can be afforded', async () => {
    await openHall({ chapter: 3, items: { [PropId.金币]: 0 } });
    // Read afresh at each call, since the points change during the test.
    const lit = () => seen('bottomBtnFather')!.children.filter((tab) => seen('redPoint_dot', tab));
    expect(lit()).not.toContain(seen('tabUpLevel'));
    // The gold goes from 0 to 10,000, and the check follows without a wait: the point must react
    // to the change itself, not to a later refresh.
    PlayerDataMgr.AddPropById(PropId.金币, 10_000);
    expect(lit()).toContain(seen('tabUpLevel'));
    expect(lit()).not.toContain(seen('tabFighting'));
  });
});

test('the counters follow the save; vouchers show only while there are some', async () => {
  await openHall();
  expect(read('voucherLb')).toBeUndefined();
  PlayerDataMgr.AddPropById(PropId.免广卡, 2);
  PlayerDataMgr.AddPower(5);
  // The full 30 plus 5 gives 35/30. Above the limit nothing refills, so the countdown is empty.
  expect([read('voucherLb'), read('staminaLb'), read('refillLb')]).toEqual(['2', '35/30', '']);
  // 35 - 6 = 29 is below the limit of 30, which starts the countdown.
  PlayerDataMgr.SubPower(6);
  expect(read('refillLb')).toMatch(/^\d\d:\d\d$/);
  await press('powerNode_addBtn');
  expect(overHall()).toEqual(['UI_AddPower']);
});

test('a popup that a second finger opens as a battle starts is not left under the battle', async () => {
  await openHall();
  // The finger stays down on the button while another one starts the battle. Lifting it afterwards
  // completes a tap on a hall that is already being left.
  const second = await new Finger(2).down(seen('powerNode_addBtn')!);
  await tap(seen('startBtn')!);
  await second.up();
  // The popup has to appear first, or the check below would pass without the case having happened.
  await until(() => overHall().includes('UI_AddPower'));
  await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady);
  // Views are listed bottom first, so a popup or a hall left below the battle would take index 0.
  expect(UIManager.getAllViews()[0].uiName).toBe('UI_Game');
});

test('every day with a visit counts once as a login day', async () => {
  const counted = [];
  // Hours to pass before each visit. A second visit on the same day adds nothing, and 72 hours
  // away add one day, not three.
  for (const hours of [0, 0, 24, 0, 72]) {
    clock.advance(hours * 3_600_000);
    await reload();
    counted.push(HallMgr.hallData.totalLoginDay);
  }
  expect(counted).toEqual([1, 1, 2, 2, 3]);
});

describe('on arrival', () => {
  /** Taps through the unlock popup, and returns the names that it showed. */
  async function announced(): Promise<string[]> {
    const names: string[] = [];
    // Each tap moves on by one entry, and the loop ends when the popup is gone. If it never
    // opened, the list is empty.
    while (overHall().includes('UI_UnLockView')) {
      names.push(read('nameLabel')!);
      await tapBackdrop();
    }
    return names;
  }

  test('earned weapons and modes are announced once, also across a restart', async () => {
    const { skillname, unlockchatper } = Excel.dragonskill(SkillId.大型手术刀)!;
    // One chapter past the weapon's unlock chapter, so that this chapter counts as cleared. Items
    // 24 and 25 are set up to differ: 4 pieces are enough for a weapon, 2 are not.
    await openHall({ chapter: unlockchatper + 1, announce: true, items: { 24: 4, 25: 2 } });
    const names = await announced();
    expect(names).toEqual(expect.arrayContaining([skillname, Excel.dragonskill(24)!.skillname, '困难模式']));
    expect(names).not.toContain(Excel.dragonskill(25)!.skillname);
    // A set drops duplicates, so equal sizes mean that no name came up twice.
    expect(new Set(names).size).toBe(names.length);

    GuideCtrl.HideGuide();
    await reload();
    // The daily tasks wait for their turn, behind the pointer to the hard mode.
    expect((await announced()).filter((name) => name !== '每日任务')).toEqual([]);
    // Unlocking took 3 of the 4 pieces of item 24, and the restart didn't take them again. The 2
    // of item 25 are untouched.
    expect([24, 25].map((id) => PlayerDataMgr.GetPropById(id))).toEqual([1, 2]);
    expect(PlayerDataMgr.GetEquipDataById(SkillId.大型手术刀).isUnLock).toBe(true);
  });

  test.each([
    [0, []],
    [1, ['首充礼包', '月卡']],
  ] as const)('with purchases %i the offers are %j', (purchases, names) => {
    // Replaces the getter, so this must come before the features are taken.
    vi.spyOn(GameStatistics, 'purchase_Config', 'get').mockReturnValue(purchases);
    prepareSave({ chapter: 3, announce: true });
    expect(takeNewFeatures().map(({ name }) => name)).toEqual(names);
    // Taking the features also marks them as announced, so a second call finds nothing.
    expect(takeNewFeatures()).toEqual([]);
  });

  test.each(['declined', 'bought'])(
    'the first-purchase gift follows its announcement, and the tutorial waits until it is %s',
    async (outcome) => {
      const store = ScriptedStore.install();
      // Puts the weapon tutorial at the step that is due on arrival, so that it competes with the
      // gift for the screen.
      const prepare = () => PlayerDataMgr.SetGuideIndex(GuideName.武器升级, 1);
      await openHall({ chapter: 2, announce: true, prepare });
      expect(await announced()).toEqual(['首充礼包']);
      // No sayLabel yet: the tutorial must not talk over the open offer.
      expect([overHall(), seen('sayLabel')]).toEqual([['UI_ShouChongGift'], null]);
      if (outcome === 'bought') {
        await press('buyBtn');
        // The scripted store leaves the payment open until this call.
        store.pay();
        await wait(1);
      }
      // Declining takes one tap, on the offer itself. After a purchase three popups are tapped
      // away before the tutorial may speak.
      for (let popups = outcome === 'bought' ? 3 : 1; popups > 0; popups--) await tapBackdrop();
      await wait(1);
      expect([overHall(), read('sayLabel')]).toEqual([[], '现在可以去升级武器了']);
      // The gift's button in the hall must be gone after a purchase and still be there after a
      // refusal.
      expect(seen('UI_ShouChongGift_btn') === null).toBe(outcome === 'bought');
    },
  );

  test('after the first battle the iris opens, no battle can start, and a pointer leads to the weapons', async () => {
    prepareSave({ chapter: 2, announce: true });
    PlayerDataMgr.SetGuideIndex(GuideName.武器升级, 1);
    // Covers the screen before the hall opens, as on the way back from a battle.
    LoadingMgr.show(false);
    await wait(0.5);
    // Opened directly, because openHall would wait past the moment when the iris opens.
    void UIManager.open('home', 'UI_Hall');
    await until(() => seen('Module_Fighting'));
    // With one digit of precision the measured time may differ from 0.45 by less than 0.05.
    expect(await until(() => !LoadingMgr.isIrisClosed)).toBeCloseTo(0.45, 1);
    await tap(seen('startBtn')!);
    await wait(1.5);
    // A battle would have cost stamina, so the full 30 shows that the tap on the start button did
    // nothing. The mask is the tutorial's pointer.
    expect([PlayerDataMgr.power, isCovered(), GuideCtrl.guideMask!.node.active]).toEqual([30, false, true]);
    await press('tabWareHouse');
    // Opening the warehouse is what the pointer asked for, so the tutorial moves from step 1 to 2.
    expect([shownPages(), PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级)]).toEqual([
      ['Module_WareHouse'],
      2,
    ]);
  });

  test('a tap on the start button in the same moment as the one that ends the announcements is ignored', async () => {
    await openHall({ chapter: 12, announce: true });
    const start = seen('startBtn')!.worldPosition;
    while (overHall().length > 0) {
      await wait(0.7);
      // Feeds both complete taps without a step between them, so the start button is hit in the
      // very update in which the popup may close. This repeats for each announcement, since the
      // last one is the critical one.
      for (const { x, y } of [{ x: 20, y: 20 }, start])
        for (const kind of ['start', 'end'] as const) touches.feed(kind, 1, x, y);
      await step();
    }
    await wait(1);
    // The stamina is still 30, and the tutorial for the hard mode has its turn.
    expect([PlayerDataMgr.power, read('sayLabel')]).toEqual([30, expect.stringContaining('困难模式已开放')]);
  });

  test("a launch from a host's feed shows what its card promised", async () => {
    const launch = vi.spyOn(PlatformMgr, 'GetFeedSceneId');
    launch.mockReturnValue({ sceneId: FeedSceneId.体力恢复场景, typeName: '' });
    await openHall();
    await press('feedNode');
    // The entry for the feed's reward disappears once it has been used.
    expect(seen('feedNode')).toBeNull();
    // The mocked launch is read again on reload, and this scene opens its popup by itself.
    launch.mockReturnValue({ sceneId: FeedSceneId.离线收益场景, typeName: '' });
    await reload();
    expect(overHall()).toEqual(['UI_BoxInfo']);
  });

  test('a launch from the month card opens it without a store only if the player holds one', async () => {
    // The same scene as in the test above, but the type name turns it into a launch from the month
    // card, so UI_BoxInfo must not open.
    const launch = { sceneId: FeedSceneId.离线收益场景, typeName: FeedGameExtra.月卡 };
    vi.spyOn(PlatformMgr, 'GetFeedSceneId').mockReturnValue(launch);
    await openHall();
    // Without a store and without a card there is nothing to show, so no popup may open.
    expect(overHall()).toEqual([]);
    PlayerDataMgr.SetYueKaEndTime(3, 999);
    await reload();
    // Without a store the list holds just the card that the player owns. With one, further down,
    // it holds 3.
    expect([overHall(), seen('itemFather')!.children.length]).toEqual([['UI_YueKaView'], 1]);
    await press('getBtn');
    expect(overHall()).toEqual(['UI_YueKaView', 'UI_GetItems']);
    ScriptedStore.install();
    await reload();
    expect(seen('itemFather')!.children).toHaveLength(3);
  });
});

describe('on a new day', () => {
  // Use on the old day, from which the labels follow: 10 - 3 = 7 sweeps, 5 - 2 = 3 stamina offers
  // and 20 - 4 = 16 dungeon runs.
  const usedUp = () =>
    Object.assign(HallMgr.hallDayResetData, { saoDangCount: 3, addPowerTime: 2, fubencount: { 5: 4 } });

  test.each<[shown: string, label: string, before: string, after: string, open: () => Promise<unknown>]>([
    ['the sweeps', 'saoDangCountLabel', '今日剩7次', '今日剩10次', () => press('leftBtn')],
    ['the stamina on sale', 'lastCountLabel', '今日剩余3次', '今日剩余5次', () => press('powerNode_addBtn')],
    ['the dungeons', 'itemcount', '剩余挑战次数:16', '剩余挑战次数:20', () => press('tabCollectibles')],
  ])("%s show the new day's count", async (_, label, before, after, open) => {
    await openHall({ chapter: 12, prepare: usedUp });
    await open();
    await wait(1);
    const shown = () => read(label);
    expect(shown()).toBe(before);
    // Jumps exactly to the reset while the screen stays open. The label must change by itself,
    // without being opened again.
    clock.setDate(HallMgr.hallDayResetData.nextResetTime);
    // A little more than a second, to leave time for a refresh that comes once a second.
    await wait(1.1);
    expect(shown()).toBe(after);
  });

  test('a corrected date shows its own counts, even if the next reset stays at the same time', async () => {
    await openHall({ chapter: 12 });
    shiftDays(1);
    // Changes the counts of the shifted day and keeps its reset time for the comparison at the
    // end.
    const { nextResetTime } = Object.assign(today(), { saoDangCount: 3 });
    await press('leftBtn');
    await wait(1);
    expect(read('saoDangCountLabel')).toBe('今日剩7次');
    // Goes two days back, to the day before the start. The reset time is the same as before, so a
    // new day can't be recognised by that time alone.
    shiftDays(-2);
    await wait(1.1);
    expect([read('saoDangCountLabel'), today().nextResetTime]).toEqual(['今日剩10次', nextResetTime]);
  });
});

test('a tutorial step ends when the player leaves the tab that it points at', async () => {
  // Step 2 is the one reached by opening the warehouse, so the pointer appears on that page.
  const prepare = () => (PlayerDataMgr.globalData.guideMap[GuideName.武器升级] = 2);
  await openHall({ chapter: 2, prepare });
  await tap(seen('tabWareHouse')!);
  await until(() => seen('Module_WareHouse'));
  // The shop now takes 500 ms to load, long enough for the pointer to appear on the warehouse page
  // after the player has chosen to leave.
  vi.spyOn(Downloads, 'requireImages').mockImplementation(() => clock.delay(500).then(() => true));
  await tap(seen('tabShop')!);
  // Proves that the pointer did appear. Otherwise its absence at the end would say nothing.
  await until(() => seen('GuideMask'));
  await until(() => seen('Module_Shop'));
  await step();
  expect(seen('GuideMask')).toBeNull();
});

test('while a page is loading, the previous one ignores taps, but another tab can be chosen', async () => {
  await openHall();
  const stamina = PlayerDataMgr.GetPropById(PropId.体力);
  const images = vi.spyOn(Downloads, 'requireImages');
  // Keeps the shop loading for 300 ms, during which the next taps arrive.
  images.mockImplementation(() => clock.delay(300).then(() => true));
  await tap(seen('tabShop')!);
  await tap(seen('startBtn')!);
  // The start button is still on the screen, but a tap on it must not pay for a battle.
  expect(PlayerDataMgr.GetPropById(PropId.体力)).toBe(stamina);
  await tap(seen('tabWareHouse')!);
  // Longer than both loads together, so a shop page that arrives late would show up in the check.
  await wait(1);
  images.mockRestore();
  expect([shownPages(), isCovered()]).toEqual([['Module_WareHouse'], false]);
  await press('tabFighting');
  // The counter-check: the same tap does cost stamina once the page is back, so the earlier one
  // was ignored because of the loading.
  await tap(seen('startBtn')!);
  expect(PlayerDataMgr.GetPropById(PropId.体力)).toBeLessThan(stamina);
});
