/*
 * Plays the shop page through taps, clock jumps and videos whose end the test decides, and checks
 * balances, cards, popups and the save. As a rule a test opens the page on a prepared save, acts
 * on a card or a chest button, and reads the result both from the screen and from the managers
 * that hold the data. buyGoods() and openBoxes() are also called directly, to bring about a state
 * without the page or to look at what they return. Midnight is a jump of the clock, after which
 * the page needs time to notice.
 */
import { expect, test, vi } from 'vitest';
import { clock, ScrollView, Size, Skeleton, Sprite, type Node } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { ModuleIndexs } from '@/hall/Const_Module';
import { ShopType, TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { BoxType, openBoxes } from '@/shop/boxes';
import { buyGoods, goodsOnSale } from '@/shop/goods';
import { UI_OpenBox } from '@/shop/tab/UI_OpenBox';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../eyes';
import { Finger, tap } from '../finger';
import { dismissReward } from '../hall/fighting/tab';
import {
  openHall,
  overHall,
  prepareSave,
  press,
  reload,
  slowVideos,
  toasts,
  useHall,
  useUpFreeVideos,
  type HallSave,
} from '../hall/hall';
import { shiftDays } from '../liveops/liveops';
import { expectSaveEqualsMemory } from '../save/reload';
import { steps, until, wait } from '../time';
import { ScriptedStore } from './ScriptedStore';

useHall();

const { 金币: GOLD, 钻石: DIAMONDS } = PropId;
const PILL = 1;
/** Ten shards of the pill for 100 gold. */
const PILL_DEAL = 3;
const VOUCHER_DEAL = 2;

const held = (id: number) => PlayerDataMgr.GetPropById(id);
const done = (task: TaskType) => HallMgr.GetTaskDataByType(task, false);
const openShop = (save: HallSave = {}) => openHall({ ...save, tab: ModuleIndexs.Shop });
/**
 * Looks the card up anew at each call, so a card that the page has redrawn in the meantime is not
 * read from an old node. The section must be on screen, or the call throws.
 */
const slot = (section: string, index: number): Node => seen(section)!.children[index];
const deal = (index: number) => slot('poolShopFather', index);
const priceOn = (card: Node) => texts(seen('buyBtn', card)!)[0];
const hasDot = (node: Node) => seen('redPoint_dot', node) !== null;
/**
 * Goes one millisecond past the reset time, so the new day has begun even if the comparison is
 * strict.
 */
const passMidnight = () => clock.advance(HallMgr.hallDayResetData.nextResetTime - clock.now() + 1);

/**
 * Rewrites the third deal in place, so the tests know what deal(2) sells instead of depending on
 * the draw. The discount is the factor on the price: 0.7 turns 100 gold into 70, shown as -30%.
 */
const putOnSale = (shopId: number, discount = 1) =>
  Object.assign(HallMgr.shopData.todayShopArray![2], { shopId, discount });

async function scroll(to: 'isUp' | 'isCenter' | 'isBottom'): Promise<void> {
  EventMgr.dispatchEvent(EVENT_TYPE.HallScrollShop, { [to]: true });
  await wait(0.3);
}

async function buy(card: Node): Promise<void> {
  await wait(0.6);
  await tap(seen('buyBtn', card)!);
  await steps(5);
}

test('the free diamonds and the free gold clear the red point, then cost videos until they are sold out', async () => {
  await openShop({ levels: [3, 2, 2], items: { [GOLD]: 0, [DIAMONDS]: 0 } });
  expect(texts(seen('Module_Shop')!).join()).not.toContain('$');
  await buy(deal(0));
  expect([held(DIAMONDS), priceOn(deal(0)), hasDot(deal(0))]).toEqual([100, '获得(5)', false]);
  await dismissReward();
  expect([toasts, hasDot(seen('tabShop')!)]).toEqual([['购买成功'], true]);

  await scroll('isBottom');
  await buy(slot('goldShopFather', 0));
  await dismissReward();
  expect([held(GOLD), hasDot(seen('tabShop')!)]).toEqual([525, false]);
  expect([done(TaskType.购买钻石), done(TaskType.购买金币)]).toEqual([0, 0]);

  await scroll('isUp');
  // Five videos at 100 diamonds follow the free pack, which makes 600; the task counts these five
  // and not the free one. The sixth request finds the card sold out.
  for (let i = 0; i < 5; i++) {
    await buy(deal(0));
    await dismissReward();
  }
  await buy(deal(0));
  expect([held(DIAMONDS), done(TaskType.购买钻石)]).toEqual([600, 5]);
  expect([priceOn(deal(0)), toasts.at(-1), overHall()]).toEqual(['已售罄', '已售罄', []]);
  await expectSaveEqualsMemory();
});

test.each([
  { gold: 69, left: 69, shards: 0, price: '70', toast: '货币不足' },
  { gold: 100, left: 30, shards: 10, price: '已售罄', toast: undefined },
])('a discounted deal is confirmed first: with $gold gold', async ({ gold, left, shards, price, toast }) => {
  await openShop({ items: { [GOLD]: gold, [PILL]: 0 }, prepare: () => putOnSale(PILL_DEAL, 0.7) });
  expect(texts(deal(2))).toEqual(expect.arrayContaining(['-30%', '70', 'x10']));
  await buy(deal(2));
  expect([overHall(), held(GOLD)]).toEqual([['UI_ShopInfo'], gold]);
  await press('buyBtn');
  // At a price of 70 gold, 69 buys nothing and stays, while 100 leaves 30 and brings ten shards.
  // The task advances by one per deal, hence shards / 10 below.
  expect([held(GOLD), held(PILL), priceOn(deal(2)), toasts[0]]).toEqual([left, shards, price, toast]);
  expect(done(TaskType.购买武器碎片)).toBe(shards / 10);
});

test('gold for diamonds needs no confirmation; the voucher pack counts for no task and sells once', async () => {
  await openShop({ levels: [3, 2, 2], items: { [GOLD]: 0, [DIAMONDS]: 600 } });
  await scroll('isBottom');
  expect(texts(slot('goldShopFather', 1))).toContain('2625');
  await buy(slot('goldShopFather', 1));
  expect([held(GOLD), held(DIAMONDS), done(TaskType.购买金币)]).toEqual([2625, 100, 1]);

  putOnSale(VOUCHER_DEAL);
  const vouchers = goodsOnSale(ShopType.特惠)[2];
  expect([buyGoods(vouchers), buyGoods(vouchers)]).toEqual([[{ id: PropId.免广卡, count: 1 }], null]);
  expect(done(TaskType.购买武器碎片)).toBe(0);
});

test('a diamond pack is delivered when the store reports the payment, and stays on sale', async () => {
  const store = ScriptedStore.install();
  await openShop({ items: { [DIAMONDS]: 0 } });
  await buy(slot('diamondShopFather', 2));
  expect(held(DIAMONDS)).toBe(0);
  store.pay();
  expect([held(DIAMONDS), priceOn(slot('diamondShopFather', 2))]).toEqual([3200, '$11.99']);
  await dismissReward();
  expect(toasts).toEqual(['购买成功']);
});

test('a skipped video changes nothing; a watched one redraws all deals but the first', async () => {
  await openShop();
  // Takes the free pack, so that the tap on this card below asks for a video.
  buyGoods(goodsOnSale(ShopType.特惠)[0]);
  const endVideo = slowVideos();
  // The copy is needed because the managers change their data in place: without it, before and
  // after would be the same objects and could not differ.
  const state = () =>
    structuredClone([HallMgr.shopData, HallMgr.hallData.boxExp, held(DIAMONDS), held(GOLD)]);
  const before = state();
  await press('btn_ResetTodayBtn');
  await endVideo('skipped');
  await buy(deal(0));
  await endVideo('skipped');
  await scroll('isCenter');
  await press('gjVideoBtn');
  await endVideo('skipped');
  expect([state(), overHall()]).toEqual([before, []]);

  const [first, second] = HallMgr.shopData.todayShopArray!;
  await scroll('isUp');
  await press('btn_ResetTodayBtn');
  await endVideo('watched');
  const deals = goodsOnSale(ShopType.特惠);
  // Compares identity, not content: the first deal has to be the very same entry, and the second a
  // new one even if the draw picks the same goods again.
  expect([deals[0].entry === first, deals[1].entry === second]).toEqual([true, false]);
  expect(deals.map((_, i) => texts(deal(i)))).toEqual(
    deals.map(({ row }) => expect.arrayContaining([row.showName])),
  );
  await expectSaveEqualsMemory();
});

test.each(['open', 'hidden'])('midnight renews the goods once while the shop is %s', async (state) => {
  const hall = await openShop();
  await buy(deal(0));
  await dismissReward();
  if (state === 'hidden') await hall.ShowViewByType(ModuleIndexs.Fighting, true);
  const reset = vi.spyOn(HallMgr, 'ResetDayData');
  passMidnight();
  await wait(1.5);
  // The page is asked for again even if it is open. This second chance to renew must not lead to a
  // second reset.
  await hall.ShowViewByType(ModuleIndexs.Shop, true);
  await wait(1);
  expect([reset.mock.calls.length, priceOn(deal(0)), hasDot(deal(0))]).toEqual([1, '免费', true]);
  expect(read('poolResetLabel')).toMatch(/^自动刷新 {2}23:59:5\d$/);
});

test('midnight brings back the free redraws on the open page', async () => {
  await openShop({ prepare: () => useUpFreeVideos() });
  const shown = () => [read('btn_ResetTodayBtn_left'), seen('btn_ResetTodayBtn')!.getComponent(Sprite)!.grey];
  expect(shown()).toEqual(['今日剩0次', true]);
  passMidnight();
  await wait(1.5);
  expect(shown()).toEqual(['今日剩10次', false]);
});

test('the open page renews its goods when a date that was weeks ahead is corrected', async () => {
  await openShop();
  shiftDays(21);
  await wait(1.5);
  await buy(deal(0));
  await dismissReward();
  expect(priceOn(deal(0))).toBe('获得(5)');
  // One day remains of the jump of 21. The stored reset time now lies some twenty days ahead, so
  // the page must recognise a clock that went back; waiting for that time would show hundreds of
  // hours, which the two digits in the pattern rule out.
  shiftDays(-20);
  await wait(1.5);
  expect([priceOn(deal(0)), read('poolResetLabel')]).toEqual(['免费', expect.stringMatching(/ {2}\d\d:/)]);
});

test('a confirmation that is open at midnight buys nothing', async () => {
  await openShop({ items: { [GOLD]: 5000, [DIAMONDS]: 5000 }, prepare: () => putOnSale(PILL_DEAL) });
  await buy(deal(2));
  // The popup still shows yesterday's deal. Confirming it must neither spend anything nor raise a
  // buy count of the new goods.
  passMidnight();
  await press('buyBtn');
  expect([held(GOLD), held(DIAMONDS), toasts, overHall()]).toEqual([5000, 5000, ['商品已刷新'], []]);
  expect(goodsOnSale(ShopType.特惠).map(({ entry }) => entry.buyCount)).toEqual([0, 0, 0, 0, 0, 0]);
});

test("a video that runs over midnight pays out, and leaves the new day's free pack alone", async () => {
  await openShop({ items: { [DIAMONDS]: 0 } });
  await buy(deal(0));
  await dismissReward();
  const endVideo = slowVideos();
  await buy(deal(0));
  passMidnight();
  await wait(0.5);
  await endVideo('watched');
  // The video pays 100 on top of the free 100, but it belongs to the day before: the new free pack
  // stays unclaimed.
  expect([held(DIAMONDS), priceOn(deal(0)), hasDot(deal(0))]).toEqual([200, '免费', true]);
});

test.each<[string, () => Promise<void>, () => unknown]>([
  ['pack', () => buy(deal(0)), () => buyGoods(goodsOnSale(ShopType.特惠)[0])],
  [
    'chest',
    () => scroll('isCenter').then(() => press('ptVideoBtn')),
    () => openBoxes(BoxType.Normal, 'video'),
  ],
])(
  'a video for a %s that is sold out by the time of the report comes back as a voucher',
  async (_, ask, take) => {
    await openShop();
    buyGoods(goodsOnSale(ShopType.特惠)[0]);
    const endVideo = slowVideos();
    await ask();
    endVideo.comeBack();
    // Takes the goods directly until null says that none are left, so the video that is still
    // running has nothing to pay for.
    while (take());
    const before = held(DIAMONDS);
    await endVideo('watched');
    expect([held(DIAMONDS) - before, held(PropId.免广卡)]).toEqual([0, 1]);
  },
);

test.each([
  ['without', false],
  ['with', true],
])('a request for the chests shows all their buttons, %s a store', async (_, hasStore) => {
  if (hasStore) ScriptedStore.install();
  await openHall();
  EventMgr.dispatchEvent(EVENT_TYPE.Hall_ChangeModule, ModuleIndexs.Shop, true, { isCenter: true });
  await until(() => seen('Module_Shop'), 5);
  await wait(0.5);
  const page = seen('scrollView_Main')!;
  expect(page.getComponent(ScrollView)!.offset.y).toBeGreaterThan(0);
  for (const name of ['boxHelpBtn', 'gjVideoBtn'])
    expect(page.getComponent(Size)!.covers(seen(name)!.worldPosition)).toBe(true);
});

test.each([
  { type: BoxType.Normal, order: 10, level: 0, paid: 500, gold: 500, shards: [80, 10, 0] },
  { type: BoxType.Fine, order: 1, level: 1, paid: 300, gold: 500, shards: [40, 6, 1] },
  { type: BoxType.Fine, order: 'video', level: 19, paid: 0, gold: 500, shards: [1540, 850, 140] },
] as const)('chests hold what their level lists: %o', async ({ type, order, level, paid, gold, shards }) => {
  prepareSave({ chapter: 40, items: { [DIAMONDS]: 500, [GOLD]: 0 } });
  await steps(1);
  // Counts from 0, so 0 is shown as Lv.1 and 19 is the twentieth level.
  HallMgr.hallData.boxLevel = level;
  const { reward } = openBoxes(type, order)!;
  const drawn = [0, 0, 0];
  // Adds up the shards by quality, 1 to 3 in places 0 to 2. Ten normal chests at the first level
  // thus give ten times 50 gold and ten times 8 and 1 shards: 500, 80 and 10.
  for (const { id, count } of reward.filter((item) => item.id !== GOLD)) {
    expect(PlayerDataMgr.GetEquipDataById(id).isUnLock).toBe(true);
    drawn[Excel.dragonskill(id)!.quality - 1] += count;
  }
  expect([500 - held(DIAMONDS), held(GOLD), drawn]).toEqual([paid, gold, shards]);
  expect(done(type === BoxType.Fine ? TaskType.开启高级宝箱 : TaskType.开启普通宝箱)).toBe(
    order === 10 ? 10 : 1,
  );
  await expectSaveEqualsMemory();
});

test('ten fine chests: the opening, the reward, one level-up, and the next level at the next visit', async () => {
  const hall = await openShop({ items: { [DIAMONDS]: 3010 } });
  await scroll('isCenter');
  // Ten fine chests cost 3,000 of the 3,010 diamonds and give 3,000 experience.
  await press('gjTenBuyBtn');
  await wait(1.5);
  expect([overHall(), seen('closeBtn')]).toEqual([['UI_OpenBox'], null]);
  expect(seen('spine_box')!.getComponent(Skeleton)!.data!.name).toContain('baoxiang_2');
  await until(() => overHall().includes('UI_GetItems'), 2);
  await wait(0.7);
  await dismissReward();
  expect([overHall(), read('lvUpLabel')]).toEqual([['UI_ShopBoxRule'], 'Lv.1 > Lv.2']);
  expect(texts(seen('gjBoxNode')!)).toEqual(['精致宝箱', 'x40', 'x6', 'x1']);
  await press('closeBtn');
  // Of the 3,000 experience, 300 went into the first level-up. The remaining 2,700 exceed the
  // 1,200 for the next level, but one visit raises the level once.
  expect([read('boxLevelLabel'), read('boxExpLabel')]).toEqual(['Lv.2', '2700/1200']);
  await press('ptBuyBtn');
  expect([toasts, held(DIAMONDS), overHall()]).toEqual([['钻石不足'], 10, []]);

  // Leaves and returns without waiting. The new visit spends 1,200 more, which leaves 1,500 of
  // 2,400, and the labels must show this at once.
  void hall.ShowViewByType(ModuleIndexs.Fighting, true);
  void hall.ShowViewByType(ModuleIndexs.Shop, true);
  expect([read('boxLevelLabel'), read('boxExpLabel')]).toEqual(['Lv.3', '1500/2400']);
  await expectSaveEqualsMemory();
});

test('a reload during the opening keeps the goods, the experience and the used video exactly once', async () => {
  await openShop({ items: { [GOLD]: 0 } });
  await scroll('isCenter');
  await press('ptVideoBtn');
  await until(() => overHall().includes('UI_OpenBox'), 2);
  // The reward popup has not been reached yet, so goods, experience and the day's video must have
  // been stored when the chest was ordered, not when the animation ends.
  await reload(ModuleIndexs.Shop);
  await wait(3);
  expect([held(GOLD), read('boxExpLabel'), overHall()]).toEqual([50, '50/300', []]);
  expect(['ptVideoBtn', 'gjVideoBtn'].flatMap((name) => texts(seen(name)!))).toEqual(['今日已领', '免费']);
  expect(openBoxes(BoxType.Normal, 'video')).toBeNull();
  // From here a video does not end by itself; the toast therefore proves that the refusal comes
  // before a video starts.
  slowVideos();
  await scroll('isCenter');
  await press('ptVideoBtn');
  expect(toasts, 'before a video').toEqual(['今日剩余次数不足']);
});

test.each<[string, () => Promise<void>]>([
  [
    'a second finger',
    async () => {
      // Both fingers go down before either is lifted, so the first opening cannot cover the second
      // button in time.
      const fingers = [
        await new Finger(1).down(seen('ptBuyBtn')!),
        await new Finger(2).down(seen('gjBuyBtn')!),
      ];
      for (const finger of fingers) await finger.up();
    },
  ],
  [
    'a slow video',
    async () => {
      const endVideo = slowVideos();
      await press('gjVideoBtn');
      await press('ptBuyBtn');
      await endVideo('watched');
    },
  ],
])('a chest bought by %s during an opening gets its own opening and reward', async (_, buyBoth) => {
  await openShop({ items: { [DIAMONDS]: 350 }, prepare: () => (HallMgr.hallData.boxLevel = 1) });
  await scroll('isCenter');
  await buyBoth();
  // The normal chest with 50 gold comes first in both cases, as the video for the fine one ends
  // later. Their experience of 50 and 300 makes 350.
  for (const gold of ['x50', 'x500']) {
    await until(() => overHall().includes('UI_GetItems'), 4);
    await wait(1);
    expect(texts(seen('home_UI_GetItems')!)).toContain(gold);
    await dismissReward();
  }
  expect([overHall(), read('boxExpLabel')]).toEqual([[], '350/1200']);
});

test('a price is grey for as long as the player lacks the diamonds', async () => {
  await openShop({ items: { [DIAMONDS]: 0 } });
  await scroll('isCenter');
  // The last part of the image's name is the state of the button. The balances 0, 50 and 49 test
  // the price of 50 from both sides.
  const tone = () => seen('ptBuyBtn')!.getComponent(Sprite)!.path.split('_').at(-1);
  const tones = [tone()];
  PlayerDataMgr.AddPropById(DIAMONDS, 50);
  tones.push(tone());
  PlayerDataMgr.UsePropById(DIAMONDS, 1);
  expect([...tones, tone()]).toEqual(['off', 'sun', 'off']);
});

test('a chest whose video ends after the player has gone on into a battle levels up unseen', async () => {
  // With 290 of 300 in hand, the 300 from one fine chest complete the level, while the battle
  // holds the popups back.
  await openShop({ prepare: () => (HallMgr.hallData.boxExp = 290) });
  await scroll('isCenter');
  const endVideo = slowVideos();
  await press('gjVideoBtn');
  vi.spyOn(UIManager, 'isPlaying').mockReturnValue(true);
  await endVideo('watched');
  await wait(2);
  expect([overHall(), read('boxLevelLabel')]).toEqual([[], 'Lv.2']);
});

test('the reward is shown even if the animation fails to load', async () => {
  await openShop({ items: { [DIAMONDS]: 50 } });
  vi.spyOn(UI_OpenBox.prototype, '_loadRes').mockResolvedValue(null);
  await scroll('isCenter');
  await press('ptBuyBtn');
  await dismissReward();
  expect(overHall()).toEqual([]);
});

test.each([
  { level: 0, hidden: 'leftBtn', arrow: 'rightBtn', next: 'Lv.2', exp: '0/300' },
  { level: 19, hidden: 'rightBtn', arrow: 'leftBtn', next: 'Lv.19', exp: 'MAX' },
])('the level browser stops at its ends: level $level', async ({ level, hidden, arrow, next, exp }) => {
  await openShop({ prepare: () => (HallMgr.hallData.boxLevel = level) });
  await scroll('isCenter');
  await press('boxHelpBtn');
  // At either end the arrow that would lead further is gone; the top level has no next goal and
  // shows MAX.
  expect([seen(hidden), read('boxExpLabel')]).toEqual([null, exp]);
  await press(arrow);
  expect(read('lvLabel')).toBe(next);
});
