/*
 * Plays the shop's paid offers through their screens: the growth fund, the battle pass, the cards
 * and the first-purchase gift. `openOffer` installs a `ScriptedStore`, opens the hall with a
 * prepared save and shows one view; a purchase then stays pending until the test calls `pay` or
 * `cancel`. Results are read from the screen, the diamond count and the save managers. Moving the
 * clock or loading the save again shows what lasts and what expires.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock, ScrollView, type Node } from '@/engine';
import { IapShopId, PropId } from '@/core/Const_Common';
import { RedPointType } from '@/core/RedPointType';
import { IDLE_BOXES, openIdleBoxes } from '@/hall/fighting/idleBoxes';
import { sweepsLeft } from '@/hall/fighting/sweep';
import { RedPointCtrl } from '@/hall/RedPointCtrl';
import { grantDueWeapons } from '@/hall/unlocks';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { allCards, claimDailyReward } from '@/shop/offers/cards';
import { fund } from '@/shop/offers/fund';
import { Item_TrackItem } from '@/shop/offers/Item_TrackItem';
import { buyLevel, pass } from '@/shop/offers/pass';
import { claimColumn, COLUMNS, columnState } from '@/shop/offers/RewardTrack';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { dismissReward } from '../hall/fighting/tab';
import {
  openHall,
  overHall,
  prepareSave,
  press,
  reload,
  tapBackdrop,
  toasts,
  useHall,
  type HallSave,
} from '../hall/hall';
import { expectSaveEqualsMemory } from '../save/reload';
import { steps, until, wait } from '../time';
import { ScriptedStore } from './ScriptedStore';

useHall();

const DAY = 86_400_000;
const BOOK = 10;

const diamonds = () => PlayerDataMgr.GetPropById(PropId.钻石);
const isDue = RedPointCtrl.GetRedPointByType;

type Offer = 'UI_JiJinView' | 'UI_ZhanLingView' | 'UI_YueKaView' | 'UI_ShouChongGift';

async function show(offer: Offer): Promise<void> {
  void UIManager.open('home', offer);
  await until(() => overHall().includes(offer), 5);
  await wait(0.6);
}

async function openOffer(offer: Offer, save: HallSave = {}): Promise<ScriptedStore> {
  const store = ScriptedStore.install();
  // The spread replaces `items` as a whole, so a test that passes its own items also drops the
  // zero diamonds set here.
  await openHall({ chapter: 6, items: { [PropId.钻石]: 0 }, ...save });
  await show(offer);
  return store;
}

/**
 * Names such as `buyBtn` occur both in the header and in rows, so the search is limited to
 * `parent`.
 */
async function pressIn(parent: Node, name: string): Promise<void> {
  await wait(0.6);
  await tap(seen(name, parent)!);
  await steps(5);
}

/**
 * Rows are found by the level they show, because scrolling gives a row node another milestone. A
 * level that no row shows at the moment makes this throw.
 */
const row = (level: number): Node =>
  seen('scrollViewNode')!
    .getComponentsInChildren(Item_TrackItem)
    .find(({ auto_ui }) => auto_ui.levelLabel.string === String(level))!.node;

/** What a row shows of its free and its paid column. */
const rowState = (level: number) =>
  [
    ['free', 'leftGetBtn'],
    ['paid', 'rightGetBtn'],
  ].flatMap(([column, claim]) =>
    [claim, 'lock', 'tick'].filter((name) => seen(name, seen(column, row(level))!)),
  );

describe('the growth fund', () => {
  test('opens its paid column with the purchase, and pays each column once', async () => {
    // The three levels add up to the fund's progress: 14 + 13 + 13 = 40, enough for row 40 but not
    // for row 70.
    const store = await openOffer('UI_JiJinView', { levels: [14, 13, 13] });
    expect([read('rewardCountLabel'), read('statusLabel')]).toEqual(['38250', '$12.99']);
    expect([40, 70].map(rowState)).toEqual([
      ['leftGetBtn', 'lock'],
      ['lock', 'lock'],
    ]);
    const before = diamonds();
    await pressIn(row(40), 'leftGetBtn');
    await dismissReward();
    await pressIn(seen('header')!, 'buyBtn');
    store.cancel();
    expect(claimColumn(fund, fund.milestones()[1], 'paid')).toBeNull();
    await pressIn(seen('header')!, 'buyBtn');
    store.pay();
    expect([rowState(40), rowState(70), seen('buyBtn', seen('header')!)]).toEqual([
      ['tick', 'rightGetBtn'],
      ['lock', 'lock'],
      null,
    ]);
    await pressIn(row(40), 'rightGetBtn');
    await reload();
    // After the reload neither column pays again, so the gain stays at 100 from the free column
    // and 250 from the paid one.
    expect(COLUMNS.map((column) => claimColumn(fund, fund.milestones()[1], column))).toEqual([null, null]);
    expect(diamonds() - before).toBe(100 + 250);
  });

  test('a reused row claims the milestone that it shows; the last one needs level 999', async () => {
    // 333 + 333 + 332 = 998, one short of the last milestone.
    await openOffer('UI_JiJinView', { levels: [333, 333, 332] });
    seen('scrollViewNode')!.getComponent(ScrollView)!.scrollToBottom();
    await steps(2);
    expect([970, 999].map(rowState)).toEqual([
      ['leftGetBtn', 'lock'],
      ['lock', 'lock'],
    ]);
    await pressIn(row(970), 'leftGetBtn');
    // Claims are stored by id, and 33 belongs to level 970; a row that kept its old milestone
    // after scrolling would store another id.
    expect(PlayerDataMgr.iapGlobalData.jiJinGetIds).toEqual([33]);
  });

  test("the currency bar's plus button leads to the shop", async () => {
    await openOffer('UI_JiJinView');
    await press('zuanShiNode_addBtn');
    await until(() => seen('Module_Shop'), 5);
    expect(overHall()).toEqual([]);
  });
});

describe('the battle pass', () => {
  // Returns a function that runs later as `prepare`, when the save is being set up.
  const withPoints = (points: number) => () => PlayerDataMgr.setZhanLingPoint(points);

  // A level takes 200 points and the header names the next one: 250 points are one full step and
  // 50 more, so level 3 at 50/200. The price covers the missing points, 225 diamonds for 150 where
  // a full 200 cost 300, and at the last level there is none.
  test.each([
    { points: 0, header: ['2', '0/200'], price: '300' },
    { points: 250, header: ['3', '50/200'], price: '225' },
    { points: 6000, header: ['30', 'Max'], price: undefined },
  ])('with $points points shows the current level and its price', async ({ points, header, price }) => {
    await openOffer('UI_ZhanLingView', { prepare: withPoints(points) });
    expect(['currLevelLabel', 'expLabel', 'priceLabel'].map(read)).toEqual([...header, price]);
  });

  test('sells only the current level, and only to a player who can pay', async () => {
    await openOffer('UI_ZhanLingView', { items: { [PropId.钻石]: 400 }, prepare: withPoints(250) });
    // With 250 points level 2 is already reached and level 4 isn't next in line, so neither can be
    // bought.
    const [, reached, , later] = pass.milestones();
    expect([buyLevel(reached), buyLevel(later)]).toEqual([false, false]);
    // Level 3 costs 225 of the 400 diamonds and lifts the points to 400. Level 4 would cost 300,
    // more than the 175 left, so the second tap only brings the toast.
    await pressIn(row(3), 'buyBtn');
    await pressIn(row(4), 'buyBtn');
    expect([pass.progress(), diamonds(), toasts]).toEqual([400, 175, ['道具不足']]);
    expect(rowState(3)).toEqual(['leftGetBtn', 'lock']);
    await expectSaveEqualsMemory();
  });

  test('the premium lasts 30 days; a claim button left over from it pays nothing', async () => {
    const store = await openOffer('UI_ZhanLingView', { prepare: withPoints(200) });
    expect(read('finishTimeLabel')).toBe('待激活');
    await pressIn(seen('header')!, 'buyBtn');
    store.pay();
    await pressIn(row(1), 'rightGetBtn');
    await dismissReward();
    // Slightly less than 30 days remain by now, and the label shows whole days.
    expect([diamonds(), read('finishTimeLabel')]).toEqual([200, '剩余时间: 29天']);
    clock.advance(30 * DAY);
    // Row 2 was claimable when the premium ended, and its button is still on screen. The tap has
    // to check the end time again: it brings the toast and the lock, while row 1 keeps its tick.
    await pressIn(row(2), 'rightGetBtn');
    expect([toasts, rowState(1)[1], rowState(2)[1]]).toEqual([['暂不可领取'], 'tick', 'lock']);
    expect(seen('buyBtn', seen('header')!)).not.toBeNull();
  });

  test('pays its orange shards, and those in its red chests, to a player who owns no orange weapon', () => {
    // 5800 points are 29 steps of 200 and reach level 30, so the paid column can be claimed to its
    // end once the offer is delivered.
    prepareSave({ chapter: 6, prepare: withPoints(5800) });
    PlayerShopMgr.deliverOffer(IapShopId.战令);
    for (const level of pass.milestones()) claimColumn(pass, level, 'paid');
    const orange = [24, 25, 26, 27];
    const shards = () => orange.map((weapon) => PlayerDataMgr.GetPropById(weapon));
    expect(shards()).toEqual([10, 0, 0, 0]);
    expect(openIdleBoxes(IDLE_BOXES.indexOf(PropId.红色宝箱))).not.toBeNull();
    // The chests add 24 shards to the same weapon, 10 + 24 = 34, instead of spreading them, which
    // is enough to unlock it.
    expect([shards(), grantDueWeapons()]).toEqual([[34, 0, 0, 0], [24]]);
  });

  test('unlocks the orange weapon that its shard completes', async () => {
    const levels = Array.from({ length: 30 }, (_, i) => i + 1);
    const prepare = () => {
      // 1600 points reach level 9. With the free column taken and paid levels 1 to 8 as well, row
      // 9 is the one claim left.
      PlayerDataMgr.setZhanLingPoint(1600);
      PlayerDataMgr.AddZhanLingEndTime(DAY);
      PlayerDataMgr.iapGlobalData.zhanLingGetIds = levels;
      PlayerDataMgr.iapGlobalData.zhanLingVipGetIds = levels.slice(0, 8);
    };
    await openOffer('UI_ZhanLingView', { items: { 25: 1, 26: 2 }, prepare });
    await pressIn(row(9), 'rightGetBtn');
    await dismissReward();
    await until(() => overHall().includes('UI_UnLockView'), 5);
    // What row 9 pays goes to 26, which already holds 2 shards, and not to 25, which holds 1.
    expect([26, 25].map((weapon) => PlayerDataMgr.GetEquipDataById(weapon).isUnLock)).toEqual([true, false]);
    await expectSaveEqualsMemory();
  });

  test('starts over with the last of all claims, even if the game closes before its popup', async () => {
    prepareSave({ chapter: 6, prepare: withPoints(5800) });
    const levels = pass.milestones();
    for (const level of levels) claimColumn(pass, level, 'free');
    expect([pass.progress(), isDue(RedPointType.zhanLing)]).toEqual([5800, false]);
    PlayerShopMgr.deliverOffer(IapShopId.战令);
    for (const level of levels) expect(claimColumn(pass, level, 'paid')).not.toBeNull();
    // Loading the save again stands for a game closed before the popup. Points and claims are
    // cleared but the premium still runs, so in the paid column level 1 can be claimed and level 2
    // waits for points.
    await PlayerDataMgr.init();
    expect(pass.progress()).toBe(0);
    expect(levels.slice(0, 2).map((level) => columnState(pass, level, 'paid'))).toEqual([
      'claimable',
      'locked',
    ]);
  });
});

describe('the cards', () => {
  const card = (id: number) => seen('itemFather', seen('scrollViewNode')!)!.children[id - 1];

  test('a month card pays once a day, adds a sweep, and expires after 30 days', async () => {
    const store = await openOffer('UI_YueKaView');
    const [small] = allCards();
    const sweeps = sweepsLeft();
    expect(claimDailyReward(small)).toBeNull();
    await pressIn(card(1), 'buyBtn');
    store.pay();
    const end = clock.now() + 30 * DAY;
    await dismissReward();
    expect([diamonds(), sweepsLeft(), isDue(RedPointType.yueKa)]).toEqual([600, sweeps + 1, true]);
    await pressIn(card(1), 'getBtn');
    await dismissReward();
    await pressIn(card(1), 'getBtn');
    // The second tap on the same day pays nothing and opens no reward: 600 from the purchase plus
    // 100 once.
    expect([diamonds(), isDue(RedPointType.yueKa), overHall()]).toEqual([700, false, ['UI_YueKaView']]);
    expect(texts(card(1))).toEqual(expect.arrayContaining(['已激活', '今日已领', '剩余时间: 29天']));
    await expectSaveEqualsMemory();

    clock.setDate(HallMgr.hallDayResetData.nextResetTime);
    await wait(1.1);
    expect(texts(card(1))).toContain('领取');
    // One millisecond before its end the card still pays, because the new day's reward was left
    // unclaimed above.
    clock.advance(end - clock.now() - 1);
    expect(claimDailyReward(small)).not.toBeNull();
    clock.advance(DAY);
    await reload();
    expect([claimDailyReward(small), sweepsLeft()]).toEqual([null, sweeps]);
    await show('UI_YueKaView');
    expect(texts(card(1))).toEqual(expect.arrayContaining(['未激活', '$6.99']));
  });

  test('the lifetime card, paid after the screen has closed, gives the bonus that it promises for good', async () => {
    const store = await openOffer('UI_YueKaView');
    const subscribe = vi.spyOn(PlatformMgr, 'SendFeedGame');
    expect(texts(card(3)).join()).toContain('+30%');
    await pressIn(card(3), 'buyBtn');
    await press('closeBtn');
    // The order is paid with its view already closed, so the delivery can't depend on the view.
    store.pay();
    clock.advance(5000 * DAY);
    await reload();
    expect([diamonds(), HallMgr.vipAttribute.gameRewardScale]).toEqual([3000, 30]);
    expect(subscribe).not.toHaveBeenCalled();
    await show('UI_YueKaView');
    expect(seen('getBtn', card(3))).not.toBeNull();
    await press('closeBtn');
    // Closing the view before the payment didn't call it; closing it with the card held does,
    // once.
    expect(subscribe).toHaveBeenCalledOnce();
  });
});

test('after a launch from the feed, only a card with a reward to claim points at it', async () => {
  ScriptedStore.install();
  const [held, notHeld] = allCards();
  await openHall({ chapter: 6, prepare: () => PlayerShopMgr.BuyYueKaSetData(held.shopId, held) });
  const hints = () =>
    [held, notHeld].map(({ id }) => seen('feedNode', seen('itemFather')!.children[id - 1]) !== null);
  for (const isFeed of [false, true]) {
    // An open view is closed first, so that the next `open` starts a new one with its own
    // `isFeed`.
    UIManager.getViewByName('home', 'UI_YueKaView')?._close();
    void UIManager.open('home', 'UI_YueKaView', false, { isFeed });
    await until(() => overHall().includes('UI_YueKaView'), 5);
    expect(hints()).toEqual([isFeed, false]);
  }
  await press('getBtn');
  expect(hints()).toEqual([false, false]);
});

describe('the first-purchase gift', () => {
  test('shows its items and its weapon after the payment, and is sold once', async () => {
    const store = await openOffer('UI_ShouChongGift');
    expect([seen('rewardFather')!.children.length, read('priceLabel')]).toEqual([3, '$0.99']);
    await tap(seen('rewardFather')!.children[2]);
    await until(() => overHall().includes('UI_EquipInfo'), 5);
    await press('closeBtn');
    await press('buyBtn');
    store.pay();
    // The diamonds and the weapon already belong to the player before a popup has been dismissed.
    expect([diamonds(), PlayerDataMgr.GetEquipDataById(BOOK).isUnLock]).toEqual([500, true]);
    await dismissReward();
    await until(() => overHall().includes('UI_UnLockView'), 5);
    await wait(1);
    await tapBackdrop();
    // Behind the reward and the unlock popup the offer is still open, but without its button; once
    // it closes, the hall no longer lists it.
    expect([overHall(), seen('buyBtn')]).toEqual([['UI_ShouChongGift'], null]);
    await tapBackdrop();
    expect([overHall(), texts(seen('Module_Fighting')!).includes('首充大礼包')]).toEqual([[], false]);
  });

  test("runs the hall's callback once when it closes", async () => {
    await openHall();
    const closeCallBack = vi.fn();
    void UIManager.open('home', 'UI_ShouChongGift', false, { closeCallBack });
    await tapBackdrop();
    expect(closeCallBack).toHaveBeenCalledOnce();
  });
});
