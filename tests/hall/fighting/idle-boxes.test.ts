/*
 * Moves the game clock and the saved time of the last collection to check how idle boxes build up,
 * what opening them pays and how the hall shows them. The accrual and goal tests call the logic
 * directly, while the on-screen tests press buttons and read labels and the stack of open screens.
 * Several tests end by comparing the save with memory, so a reward that was credited but not
 * stored also fails.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Excel } from '@/excel';
import {
  claimIdleGoal,
  collectIdleBoxes,
  heldIdleBoxes,
  idleAccrual,
  idleGoal,
  openIdleBoxes,
} from '@/hall/fighting/idleBoxes';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { read, seen } from '../../eyes';
import { Finger, tap } from '../../finger';
import { expectSaveEqualsMemory } from '../../save/reload';
import { until, wait } from '../../time';
import { openHall, overHall, prepareSave, press, toasts, useHall } from '../hall';
import { dismissReward } from './tab';

useHall();

const MINUTE = 60_000;
const GREEN = 0;
const saved = () => HallMgr.hallData.boxSaveData;

/**
 * Sets the two values that accrual starts from. A negative number puts the last collection in the
 * future, as after a device clock was turned back. The step selects the interval: step 0 waits 3
 * minutes for a box, step 12 waits 40.
 */
function lastCollected(minutesAgo: number, step = 0): void {
  saved().lastGetBoxTime = clock.now() - minutesAgo * MINUTE;
  HallMgr.hallDayResetData.boxGetTimeIndex = step;
}

describe('accrual', () => {
  // A future time earns nothing and counts as now: 10 minutes ahead at step 12 still waits 40
  // minutes, not 50. After 32 boxes the step has stopped at 12.
  test.each([
    // minutes away, step before; boxes, minutes to wait, step after
    [3, 0, 1, 3, 1],
    [10, 0, 3, 4, 3],
    [13 * 60, 0, 32, 9, 12],
    [-10, 12, 0, 40, 12],
    [-365 * 24 * 60, 0, 0, 3, 0],
  ])('%i minutes from step %i earn %i boxes, once', (away, step, boxes, minutes, stepAfter) => {
    prepareSave({ prepare: () => lastCollected(away, step) });
    expect([idleAccrual().earned, heldIdleBoxes(GREEN)]).toEqual([boxes, 0]);
    // The second call must neither credit the boxes again nor restart the wait. The default
    // precision of toBeCloseTo leaves 0.005 minutes, or 0.3 seconds, for time that really passes.
    for (let i = 0; i < 2; i++) expect(collectIdleBoxes() / MINUTE).toBeCloseTo(minutes);
    expect([heldIdleBoxes(GREEN), HallMgr.hallDayResetData.boxGetTimeIndex]).toEqual([boxes, stepAfter]);
  });

  test('a new day starts again with the short intervals', async () => {
    prepareSave({ prepare: () => lastCollected(0, 12) });
    clock.advance(24 * 60 * MINUTE);
    collectIdleBoxes();
    // The 13-hour row above earns the same 32 from step 0, so the stored step 12 must not outlive
    // the day.
    expect(heldIdleBoxes(GREEN)).toBe(32);
    await expectSaveEqualsMemory();
  });
});

describe('opening and goals', () => {
  test.each([
    // item, held, player level; gold, points
    [PropId.绿色宝箱, 20, 4, 20 * 35, 20],
    [PropId.绿色宝箱, 3, 10, 3 * 38, 3],
    [PropId.蓝色宝箱, 2, 7, 420, 20],
    [PropId.红色宝箱, 1, 0, 800, 0],
  ])('item %i, %i of them at level %i, pays %i gold', (item, held, level, gold, points) => {
    prepareSave({ items: { [item]: held } });
    PlayerDataMgr.SetPlayerAttributeLevel(0, level);
    const colour = item - PropId.绿色宝箱;
    // One call opens the whole stack of a colour, so two blue boxes give 2 * 10 points and the
    // repeated call below finds nothing to open.
    expect(openIdleBoxes(colour)?.points).toBe(points);
    expect([PlayerDataMgr.GetPropById(PropId.金币), saved().boxExp]).toEqual([gold, points]);
    expect(openIdleBoxes(colour)).toBeNull();
  });

  test('goals run from blue to red and back to blue, and surplus points are kept', async () => {
    // Of these 259 points the four claims take 240. The fifth claim is refused because the 19 left
    // do not reach the next goal.
    saved().boxExp = 20 + 40 + 80 + 100 + 19;
    const paid = Array.from({ length: 5 }, () => claimIdleGoal()?.[0].id);
    expect(paid).toEqual([2007, 2008, 2009, 2010, undefined]);
    expect(idleGoal()).toMatchObject({ row: { id: 2 }, points: 19, isReached: false });
    await expectSaveEqualsMemory();
  });
});

describe('on screen', () => {
  test('the tab counts by the clock, also after a sleep, and collects nothing', async () => {
    await openHall({ items: { [PropId.红色宝箱]: 2 } });
    expect([read('boxCountLabel'), read('boxTimeLabel')]).toEqual(['2', expect.stringMatching(/^00:0[23]/)]);
    clock.advance(10 * MINUTE);
    await wait(0.3);
    expect([read('boxCountLabel'), read('boxTimeLabel')]).toEqual(['5', expect.stringMatching(/^00:03:5/)]);
    expect(heldIdleBoxes(GREEN)).toBe(0);
  });

  test('the screen collects, credits at the tap, stays open meanwhile and then pays the goal', async () => {
    await openHall({ prepare: () => lastCollected(13 * 60) });
    await press('guaJiBoxBtn');
    await press('getNextBoxBtn');
    await press('leftBtn');
    await press('openBoxBtn');
    expect(toasts).toEqual(['积分不足', '宝箱数量不足']);

    await press('rightBtn');
    await press('bigBoxBtn');
    // The gold is already in the account and in the save before the reward has been dismissed, so
    // leaving the game here would not lose it.
    expect([PlayerDataMgr.GetPropById(PropId.金币), heldIdleBoxes(GREEN)]).toEqual([32 * 35, 0]);
    await expectSaveEqualsMemory();
    await press('closeBtn');
    await dismissReward();
    expect([overHall(), read('pointLabel')]).toEqual([['UI_BoxInfo'], '32/20']);

    await press('getNextBoxBtn');
    await dismissReward();
    expect([read('pointLabel'), read('nextLevelLabel')]).toEqual([
      '12/40',
      expect.stringContaining('还差28'),
    ]);
    await press('closeBtn');
    // The green boxes have been opened, so the 1 on the badge is the box that the goal paid.
    expect([overHall(), read('boxCountLabel'), seen('boxCountBadge') !== null]).toEqual([[], '1', true]);
  });

  test('an item in a reward can be looked at even if a description was left open below it', async () => {
    await openHall({ items: { [PropId.绿色宝箱]: 5 } });
    // A second finger opens the description of an item in the hall while the box is being opened.
    const first = await new Finger(2).down(seen('guaJiBoxBtn')!);
    await press('boxBtn1');
    const second = await new Finger(3).down(seen('item_iconItem')!);
    await first.up();
    await press('bigBoxBtn');
    await second.up();
    await until(() => overHall().includes('UI_GetItems'), 5);
    expect(overHall()).toEqual(['UI_BoxInfo', 'UI_PropInfo', 'UI_GetItems']);

    await wait(1);
    const icon = seen('itemFather')!.children[0];
    const { name } = Excel.gameProp(icon.getComponent(Item_IconItem)!.id)!;
    // The description is already open beneath the reward, so this tap has to bring it to the top
    // and show the new item's name.
    await tap(icon);
    await wait(0.5);
    expect([overHall(), read('nameLabel')]).toEqual([['UI_BoxInfo', 'UI_GetItems', 'UI_PropInfo'], name]);
    await press('closeBtn');
    await dismissReward();
    await press('closeBtn');
    expect([overHall(), seen('boxCountBadge')]).toEqual([[], null]);
  });

  test("closing it offers the host's reminder once a day, until the player subscribes", async () => {
    const offer = vi.spyOn(PlatformMgr, 'SendFeedGame').mockImplementation(() => {});
    await openHall();
    // Returns the running total of offers, so 1, 1, 2 means that the visit 31 minutes later added
    // none and the next day's added one.
    const visitAfter = async (minutes: number) => {
      clock.advance(minutes * MINUTE);
      for (const button of ['guaJiBoxBtn', 'closeBtn']) await press(button);
      return offer.mock.calls.length;
    };
    expect([await visitAfter(0), await visitAfter(31), await visitAfter(24 * 60)]).toEqual([1, 1, 2]);
    const [scene, extra, onSubscribed] = offer.mock.calls[1];
    onSubscribed?.();
    expect([scene, extra, await visitAfter(24 * 60)]).toEqual([1, 'guajibaoxiang', 2]);
  });
});
