/*
 * Checks that the hall's chapter boxes, sweeps and stamina purchases pay the right amount, exactly
 * when allowed, and that the buttons and popups agree with the logic behind them. Direct calls
 * cover daily limits and refusals; screen tests cover what depends on timing, such as a video that
 * ends after the hall has moved on. The tests share the player's gold, stamina and daily counters,
 * and a sweep always costs either 5 stamina or a video. Moving the clock by a day renews the
 * counters.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock, Label, Sprite } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { boxContents, boxStates, claimChapterBox } from '@/hall/fighting/chapterBoxes';
import { buyStamina, staminaRefusal } from '@/hall/fighting/staminaOffers';
import { nextSweepPayment, sweep, sweepRefusal, sweepsLeft } from '@/hall/fighting/sweep';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { BoxType, openBoxes } from '@/shop/boxes';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../../eyes';
import { expectSaveEqualsMemory } from '../../save/reload';
import {
  openHall,
  overHall,
  prepareSave,
  press,
  slowVideos,
  toasts,
  useHall,
  useUpFreeVideos,
} from '../hall';
import { dismissReward, reachProgress, turn } from './tab';

useHall();

const { 金币: GOLD, 钻石: DIAMONDS, 体力: STAMINA } = PropId;
const DAY = 24 * 3_600_000;
const gold = () => PlayerDataMgr.GetPropById(GOLD);
const isGrey = (button: string) => seen(button)!.getComponent(Sprite)!.grey;

describe('chapter boxes', () => {
  // The values sit just beside the thresholds: 49.9 percent must not open the second box, while
  // exactly 50 must.
  test.each([
    [24.9, ['locked', 'locked', 'locked']],
    [49.9, ['ready', 'locked', 'locked']],
    [50, ['ready', 'ready', 'locked']],
    [100, ['ready', 'ready', 'ready']],
  ])('at %f percent they are %j', (percent, states) => {
    reachProgress(1, 0, percent);
    expect(boxStates(1, 0)).toEqual(states);
  });

  test('each pays once per difficulty, in any order, and only when reached', async () => {
    prepareSave({ chapter: 2 });
    reachProgress(1, 1, 30);
    // The second claim fails because the box was just taken, the third because 30 percent on the
    // harder difficulty does not reach the middle box. That the first one succeeds shows that
    // boxes need not be claimed from left to right.
    const claims = [claimChapterBox(1, 0, 1), claimChapterBox(1, 0, 1), claimChapterBox(1, 1, 1)];
    expect(claims).toEqual([boxContents(1, 0, 1), null, null]);
    expect([claimChapterBox(2, 0, 0), claimChapterBox(3, 0, 0)]).toEqual([null, null]);
    expect(claimChapterBox(1, 1, 0)).toEqual([{ id: GOLD, count: 300 }]);
    // 400 gold from the middle box and 300 from the harder difficulty make 700; the 10 stamina
    // come on top of the initial 30.
    expect([gold(), PlayerDataMgr.power]).toEqual([700, 40]);
    await expectSaveEqualsMemory();
  });

  test('a tap claims a ready box and previews any other', async () => {
    await openHall({ prepare: () => reachProgress(1, 0, 49.9) });
    // The label cuts the fraction off. Rounded to 50% it would promise the second box, which is
    // still locked at 49.9.
    expect(read('chapterProgressLabel')).toBe('49%');
    await press('boxBtn3');
    expect(texts(seen('boxReward')!)).toEqual(['x100', 'x12', 'x8']);
    await press('boxBtn2');
    expect([texts(seen('boxReward')!), gold()]).toEqual([['x400', 'x10'], 0]);
    await press('boxBtn1');
    expect([gold(), seen('boxReward'), seen('opened', seen('boxBtn1')!) !== null]).toEqual([200, null, true]);
    await dismissReward();
    await press('boxBtn1');
    expect([gold(), overHall()]).toEqual([200, []]);
  });
});

describe('sweeps', () => {
  test.each([
    [0, 5],
    [3, 8],
  ])('with a card bonus of %i a day has %i for stamina, then five for videos', async (bonus, forStamina) => {
    // Exactly enough stamina for the stamina-paid sweeps, at 5 each, so the balance ends at 0 and
    // the videos have to pay for the rest.
    prepareSave({ chapter: 2, items: { [STAMINA]: 5 * forStamina } });
    HallMgr.vipAttribute.saoDangCount = bonus;
    const payments: string[] = [];
    while (!sweepRefusal(1)) {
      payments.push(nextSweepPayment());
      expect(sweep(1, 0, nextSweepPayment())).not.toBeNull();
    }
    expect(payments).toEqual([...Array(forStamina).fill('stamina'), ...Array(5).fill('video')]);
    expect([sweepRefusal(1), sweep(1, 0, 'video')]).toEqual(['今日已达上限', null]);
    expect([gold(), PlayerDataMgr.power]).toEqual([100 * payments.length, 0]);
    await expectSaveEqualsMemory();
    clock.advance(DAY);
    // The new day brings back the full count, 10 or 13, but a sweep is still refused, now for lack
    // of stamina instead of the daily limit.
    expect([sweepsLeft(), sweepRefusal(1)]).toEqual([payments.length, '体力不足']);
  });

  test('a sweep without stamina needs a free reward or a voucher', () => {
    const prepare = () => {
      HallMgr.hallDayResetData.saoDangCount = 4;
      useUpFreeVideos(1);
    };
    prepareSave({ chapter: 2, items: { [PropId.免广卡]: 2 }, prepare });
    const left = [sweepsLeft()];
    useUpFreeVideos();
    left.push(sweepsLeft());
    // One stamina sweep is left of five, plus one free video and two vouchers. Video sweeps count
    // only as far as something can pay for them, so using up the free video lowers the total from
    // 4 to 3.
    expect(left).toEqual([1 + 1 + 2, 1 + 2]);
  });

  test('nothing is paid for a chapter or difficulty that is not cleared, or without the stamina', () => {
    prepareSave({ chapter: 2 });
    reachProgress(2, 0, 99);
    expect([sweep(2, 0, 'stamina'), sweep(1, 1, 'stamina'), sweep(3, 0, 'video')]).toEqual([
      null,
      null,
      null,
    ]);
    // Leaves 30 - 26 = 4 stamina, one short of the price. The refused sweep must not use up any of
    // the day's 10.
    PlayerDataMgr.UsePropById(STAMINA, 26);
    expect([sweep(1, 0, 'stamina'), gold(), sweepsLeft()]).toEqual([null, 0, 10]);
  });

  test('the button pays with stamina, and a video pays only if watched, for the chapter it was asked for', async () => {
    await openHall({ chapter: 2, prepare: () => (HallMgr.hallDayResetData.saoDangCount = 4) });
    expect(seen('saoDangBtn')).toBeNull();
    await turn('leftBtn');
    const outline = () => seen('caption', seen('saoDangBtn')!)!.getComponent(Label)!.outline;
    const own = outline();
    // Stamina drops to 4 and then to 3, so the second change meets a button that is already grey.
    // Its own outline must still come back afterwards, which would fail if the grey one were
    // remembered as the original.
    for (const count of [26, 1]) PlayerDataMgr.UsePropById(STAMINA, count);
    expect([isGrey('saoDangBtn'), outline() === own]).toEqual([true, false]);
    PlayerDataMgr.AddPropById(STAMINA, 27);
    expect([isGrey('saoDangBtn'), outline()]).toEqual([false, own]);
    await press('saoDangBtn');
    await dismissReward();
    expect([gold(), PlayerDataMgr.power, read('saoDangCountLabel')]).toEqual([100, 25, '今日剩5次']);
    expect([seen('saoDangTiLi'), seen('saoDangVideo') !== null]).toEqual([null, true]);

    const endVideo = slowVideos();
    await press('saoDangBtn');
    await endVideo('skipped');
    expect([gold(), sweepsLeft()]).toEqual([100, 5]);
    await press('saoDangBtn');
    // The hall moves to chapter 2, which is not cleared, while the video runs. The reward must
    // still be for chapter 1, where the button was pressed.
    EventMgr.dispatchEvent(EVENT_TYPE.JumpLevel, 2, 0);
    await endVideo('watched');
    expect([gold(), sweepsLeft()]).toEqual([200, 4]);
  });
});

test.each([
  ['sweep', 'saoDangBtn', () => sweep(1, 0, 'video')],
  ['stamina', 'videoAddBtn', () => buyStamina('video')],
])(
  "a video for %s comes back as a voucher if it is reported after the day's last use",
  async (_, button, use) => {
    // One video use of five is left for either kind. The direct call to use() takes it while the
    // button's video is still unreported, so the late result can only be honoured with a voucher.
    const prepare = () =>
      Object.assign(HallMgr.hallDayResetData, { saoDangCount: 5, adSaoDangCount: 4, videoAddPowerTime: 4 });
    await openHall({ chapter: 2, prepare });
    await turn('leftBtn');
    if (button === 'videoAddBtn') void UIManager.open('home', 'UI_AddPower');
    const endVideo = slowVideos();
    await press(button);
    endVideo.comeBack();
    use();
    const before = [gold(), PlayerDataMgr.power];
    await endVideo('watched');
    expect([[gold(), PlayerDataMgr.power], PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([before, 1]);
  },
);

test('an item is reported with the reason of its own change, not with an earlier one', () => {
  prepareSave({ chapter: 2, items: { [DIAMONDS]: 500 } });
  const reasons: string[] = [];
  for (const event of ['item_get', 'item_cost'] as const)
    vi.spyOn(GameStatistics, event).mockImplementation((_id, _count, reason) => void reasons.push(reason));
  openBoxes(BoxType.Normal, 1);
  expect([...new Set(reasons)]).toEqual(['商城钻石购买普通宝箱']);
  // Empties the array in place because both spies keep pushing into this same one.
  reasons.length = 0;
  sweep(1, 0, 'stamina');
  expect([...new Set(reasons)]).toEqual(['']);
});

describe('stamina purchases', () => {
  test('each way sells five times a day, above the cap, and diamonds only to who has 88', async () => {
    // Five purchases cost 440 diamonds and leave 87, one short of a sixth. With both the count and
    // the diamonds lacking, the count is the reason given; a day later only the diamonds are.
    prepareSave({ items: { [DIAMONDS]: 5 * 88 + 87 } });
    for (let i = 0; i < 5; i++) expect(buyStamina('diamonds')).toEqual([{ id: STAMINA, count: 15 }]);
    expect([buyStamina('diamonds'), staminaRefusal('diamonds')]).toEqual([null, '今日剩余次数不足']);
    expect([buyStamina('video') !== null, PlayerDataMgr.power]).toEqual([true, 30 + 6 * 15]);
    await expectSaveEqualsMemory();
    clock.advance(DAY);
    expect([buyStamina('diamonds'), staminaRefusal('diamonds')]).toEqual([null, '钻石不足']);
    expect(PlayerDataMgr.GetPropById(DIAMONDS)).toBe(87);
  });

  test('the popup counts a purchase before its reward is dismissed', async () => {
    await openHall({ items: { [DIAMONDS]: 88 } });
    void UIManager.open('home', 'UI_AddPower');
    await press('addBtn');
    // The stamina and the remaining count change at once, but the "+15" toast has to wait until
    // the reward is dismissed.
    expect([PlayerDataMgr.power, read('lastCountLabel'), toasts]).toEqual([45, '今日剩余4次', []]);
    await dismissReward();
    expect([isGrey('addBtn'), isGrey('videoAddBtn')]).toEqual([true, false]);
    await press('addBtn');
    expect(toasts).toEqual(['体力 +15', '钻石不足']);
    await press('videoAddBtn');
    expect([PlayerDataMgr.power, read('videoLastCountLabel')]).toEqual([60, '今日剩余4次']);
  });
});
