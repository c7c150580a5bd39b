/*
 * Checks the daily tasks and the point chests, partly by tapping through the rendered hall and
 * partly by calling the claim functions directly. `openTasks` opens the hall with a prepared save
 * and then the task screen, and the tests look up nodes by name and compare them with the counters
 * in `HallMgr`. Progress, claimed ids and points live in that shared manager, so `prepare` has to
 * change them before the hall opens. The date comes from the engine's clock, which the tests move
 * to cross midnight.
 */
import { describe, expect, test } from 'vitest';
import { clock, Size, Sprite, type Node } from '@/engine';
import { settle } from '@/battle/results';
import { PropId } from '@/core/Const_Common';
import { enterChapter } from '@/hall/fighting/chapterEntry';
import { pickDifficulty, pickedDifficulty } from '@/hall/fighting/chapters';
import { ATTRIBUTES, upgradeAttribute } from '@/hall/role/attributeLevels';
import { levelUp } from '@/hall/weapons/weaponLevels';
import { claimTask, listedTasks } from '@/liveops/tasks/dailyTasks';
import { boxesOf, claimBoxes, Period } from '@/liveops/tasks/pointBoxes';
import { ADMgr } from '@/platform/ADMgr';
import { ShopType, TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { BoxType, openBoxes } from '@/shop/boxes';
import { buyGoods, goodsOnSale, priceOf, type Goods } from '@/shop/goods';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { shownChapter } from '../hall/fighting/tab';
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
import { wait } from '../time';
import { hasDot, held, shiftDays } from './liveops';

useHall();

/**
 * One id with two uses here: an item in the prepared save and the weapon that `levelUp` takes.
 */
const PILL = 1;

const rows = (): readonly Node[] => seen('taskRows')!.children;
/**
 * Reads the list anew on every call and expects the type to be in it; a type that isn't listed
 * fails at the first property read.
 */
const taskOf = (type: TaskType) => listedTasks().find(({ taskType }) => taskType === type)!;
const finish = (type: TaskType) => HallMgr.AddTaskTypeCount(type, taskOf(type).needValue);
const finishAll = () => listedTasks().forEach(({ taskType }) => finish(taskType));

async function openTasks(save: HallSave = {}): Promise<void> {
  // The spread comes last, so a caller's chapter replaces the 20.
  await openHall({ chapter: 20, ...save });
  await press('UI_TaskView_btn');
  await wait(0.8);
}

/**
 * Both tracks have a child named `boxes`, so the search has to start from the track.
 */
const chestsOf = (track: string): readonly Node[] => seen('boxes', seen(track)!)!.children;

/**
 * The tap on the backdrop dismisses what the claim lays over the screen, so that the next tap
 * reaches the tasks again.
 */
async function claimBy(control: Node): Promise<void> {
  await tap(control);
  await tapBackdrop();
}

/** Completes every other task, so that this one is the first in the list, and taps its "go" button. */
async function goTo(type: TaskType, save: HallSave = {}): Promise<void> {
  const prepare = () => {
    // Claimed tasks sink to the end of the list, so marking the others as claimed leaves the
    // wanted one in row 0.
    HallMgr.dayGetFinishIds.push(
      ...listedTasks().flatMap(({ id, taskType }) => (taskType === type ? [] : id)),
    );
    // The `prepare` below replaces the caller's in the spread, so it has to be called from here.
    save.prepare?.();
  };
  await openTasks({ ...save, prepare });
  await tap(seen('goBtn', rows()[0])!);
  await wait(1);
}

test('a full day pays 220 points to the day, the week and the battle pass, and clears the red point', async () => {
  await openTasks({ prepare: finishAll });
  const diamonds = held(PropId.钻石);
  expect(hasDot('UI_TaskView_btn')).toBe(true);
  // Always row 0: a claimed task moves to the end and the next finished one takes its place.
  for (let i = 0; i < 12; i++) await tap(seen('claimBtn', rows()[0])!);
  expect([HallMgr.taskDayExp, HallMgr.taskWeekExp, PlayerDataMgr.getZhanLingPoint()]).toEqual([
    220, 220, 220,
  ]);

  await claimBy(seen('claimAllBtn', seen('dayTrack')!)!);
  // The red point stays on after the day's five chests because the 220 points also reach the first
  // chest of the week.
  expect([HallMgr.dayBoxIds, hasDot('UI_TaskView_btn')]).toEqual([[1, 2, 3, 4, 5], true]);
  await claimBy(chestsOf('weekTrack')[0]);
  expect([seen('claimAllBtn'), hasDot('UI_TaskView_btn')]).toEqual([null, false]);
  // `diamonds` was read before the first claim, so the difference covers tasks and chests of both
  // tracks.
  expect([chestsOf('dayTrack').length, held(PropId.钻石) - diamonds]).toEqual([5, 50 + 100 + 200]);
  await expectSaveEqualsMemory();
});

test("a veteran finishes all of a day's tasks with the shop's free goods", async () => {
  const rich = { [PropId.金币]: 1e7, [PropId.钻石]: 5000, [PILL]: 1000 };
  prepareSave({ chapter: 20, items: rich });
  const buy = (goods: Goods) => {
    // A video request that follows another one at once is ignored, so time has to pass between
    // purchases.
    clock.advance(1000);
    if (priceOf(goods).kind === 'video')
      return ADMgr.showRewardedVideo('商店视频购买', () => void buyGoods(goods));
    return buyGoods(goods);
  };
  // The first purchase of each is the free one, which doesn't count.
  for (const section of [ShopType.特惠, ShopType.金币])
    for (let i = 0; i < 4; i++) await buy(goodsOnSale(section)[0]);
  for (const goods of goodsOnSale(ShopType.特惠).slice(1)) await buy(goods);
  for (const type of [BoxType.Normal, BoxType.Fine]) openBoxes(type, 1);
  // The remainder spreads the five upgrades over the attributes in the order 0, 1, 2, 0, 1.
  for (let i = 0; i < 5; i++) upgradeAttribute(ATTRIBUTES[i % 3]);
  for (let i = 0; i < 3; i++) levelUp(PILL);
  // Three wins at difficulty 0, two at 1 and one at 2; each battle is settled before the next is
  // entered.
  for (const difficulty of [0, 0, 0, 1, 1, 2]) {
    pickDifficulty(1, difficulty);
    expect(enterChapter(1)).toBe(true);
    settle(true);
  }
  // The filter does the claiming: it keeps the tasks that refuse, so an empty list means that all
  // were paid.
  expect(listedTasks().filter((task) => !claimTask(task))).toEqual([]);
  // Videos watched for shop goods don't use up the day's free rewards.
  expect(HallMgr.getFreeVideoCount()).toBe(0);
});

test('finished tasks come first, claimed ones last, and a further tap does not leave the screen', async () => {
  // 45 against a target of 30 shows that the progress text stops at 30/30.
  await openTasks({ prepare: () => HallMgr.AddTaskTypeCount(TaskType.消耗体力, 45) });
  expect(texts(rows()[0])).toEqual(['+20', '消耗体力30点', '30/30', '领取']);
  // The position is kept because the button moves away with its row. The second tap lands where
  // the next task now has its "go" button, and must not trigger it.
  const button = seen('claimBtn', rows()[0])!.worldPosition;
  await tap(button);
  await tap(button);
  expect([texts(rows()[0]), texts(rows()[11])[1], overHall()]).toEqual([
    ['+30', '领取免费福利6次', '0/6', '前往'],
    '消耗体力30点',
    ['UI_TaskView'],
  ]);
});

test('the last chest of the week is left to a tap of its own', async () => {
  // 1500 points are enough for all six chests of the week.
  await openTasks({ prepare: () => (HallMgr.taskWeekExp = 1500) });
  await claimBy(seen('claimAllBtn')!);
  expect([HallMgr.weekBoxIds.length, seen('claimAllBtn'), hasDot('UI_TaskView_btn')]).toEqual([
    5,
    null,
    false,
  ]);
  await claimBy(chestsOf('weekTrack')[5]);
  // Claiming the sixth chest starts the track over: the points drop to 0 and the claimed marks
  // disappear.
  expect([held(PropId.红色宝箱), HallMgr.taskWeekExp, seen('claimedMark', seen('weekTrack')!)]).toEqual([
    8,
    0,
    null,
  ]);
});

test('the week restarts with the claim that completes its chests, in any order', async () => {
  const boxes = boxesOf(Period.Week);
  HallMgr.taskWeekExp = 1500;
  // Leaves out the first chest, so the week is incomplete and keeps its points.
  claimBoxes(boxes.slice(1));
  expect([HallMgr.taskWeekExp, claimBoxes(boxes.slice(1))]).toEqual([1500, []]);
  // Given all the chests, it pays only for the one still unclaimed. That completes the set, so
  // points and ids are cleared and the same call then pays nothing.
  expect(claimBoxes(boxes)).toEqual([{ id: PropId.钻石, count: 200 }]);
  expect([HallMgr.taskWeekExp, HallMgr.weekBoxIds, claimBoxes(boxes)]).toEqual([0, [], []]);
  await expectSaveEqualsMemory();
});

test('tasks and chests pay once for each calendar day, across reloads and date changes', async () => {
  await openHall({ chapter: 20 });
  // Each shift counts from the date before it, so the days visited are 0, 0, -1, 0 and -1. Only
  // the first visit to a date pays, even when the clock goes back to it.
  for (const [days, pays] of [
    [0, true],
    [0, false],
    [-1, true],
    [1, false],
    [-1, false],
  ] as const) {
    shiftDays(days);
    await reload();
    finishAll();
    const claimed = listedTasks().filter(claimTask).length;
    expect([claimed, claimBoxes(boxesOf(Period.Day)).length > 0]).toEqual([pays ? 12 : 0, pays]);
  }
});

describe('left open overnight', () => {
  test('the game counts actions for the new day', async () => {
    await openHall({ chapter: 20, prepare: () => HallMgr.AddTaskTypeCount(TaskType.升级武器, 2) });
    shiftDays(1);
    // Counted before `CheckTaskTime` runs, so the new day must already begin here. Otherwise the
    // later check would wipe this upgrade and the daily count would be 0 instead of 1.
    HallMgr.AddTaskTypeCount(TaskType.升级武器, 1);
    HallMgr.CheckTaskTime();
    expect([false, true].map((isWeek) => HallMgr.GetTaskDataByType(TaskType.升级武器, isWeek))).toEqual([
      1, 3,
    ]);
  });

  test("yesterday's tasks and chests can't be claimed", () => {
    finishAll();
    HallMgr.taskDayExp = 100;
    shiftDays(1);
    // Nothing runs between the date change and the claims, so the claims themselves have to notice
    // that the day is over.
    expect([claimTask(taskOf(TaskType.升级角色)), claimBoxes(boxesOf(Period.Day))]).toEqual([false, []]);
  });

  test("the screen drops yesterday's tasks at midnight and keeps the week's points", async () => {
    await openHall({ chapter: 20, prepare: finishAll });
    claimTask(taskOf(TaskType.升级角色));
    // Three seconds before the reset; the wait of four seconds below crosses it with the screen
    // open.
    clock.setDate(HallMgr.hallDayResetData.nextResetTime - 3000);
    await press('UI_TaskView_btn');
    expect(seen('claimBtn')).not.toBeNull();
    await wait(4);
    // The 20 weekly points come from the one task claimed before midnight.
    expect([seen('claimBtn'), hasDot('UI_TaskView_btn'), HallMgr.taskDayExp, HallMgr.taskWeekExp]).toEqual([
      null,
      false,
      0,
      20,
    ]);
    expect(read('timeLabel')).toMatch(/^23:59:5/);
  });
});

describe('the "go" button', () => {
  test.each([
    [TaskType.升级角色, 'Module_UpLevel'],
    [TaskType.升级武器, 'Module_WareHouse'],
    [TaskType.消耗体力, 'Module_Fighting'],
  ])('of task type %i opens %s', async (type, page) => {
    await goTo(type);
    expect([overHall(), seen(page) !== null]).toEqual([[], true]);
  });

  test.each([
    [TaskType.通过简单关卡, 0],
    [TaskType.通过困难关卡, 1],
    [TaskType.通过地狱关卡, 2],
  ])('of task type %i shows a chapter at difficulty %i', async (type, difficulty) => {
    // The player last chose hard in a chapter that they return to.
    const prepare = () => {
      // Chapter 3 is left at difficulty 1, so the cases for 0 and 2 show that the button overrides
      // the player's last choice.
      HallMgr.SaveLevelNanDuData(3, 1, 2);
      pickDifficulty(3, 1);
      HallMgr.wuYongMap.lastPickLevel = 3;
    };
    await goTo(type, { prepare });
    expect([overHall(), pickedDifficulty(shownChapter())]).toEqual([[], difficulty]);
  });

  // Functions rather than nodes, because the shop's nodes can only be looked up after the button
  // has opened it.
  test.each([
    [TaskType.观看视频次数, () => seen('poolShopFather')!.children[0]],
    [TaskType.购买钻石, () => seen('poolShopFather')!.children[0]],
    [TaskType.购买武器碎片, () => seen('poolShopFather')!.children[5]],
    [TaskType.开启普通宝箱, () => seen('boxCounter')!],
    [TaskType.开启高级宝箱, () => seen('boxCounter')!],
    [TaskType.购买金币, () => seen('goldShopFather')!.children[0]],
  ])('of task type %i scrolls the shop to its goods', async (type, goods) => {
    await goTo(type);
    const visibleArea = seen('scrollView_Main')!.getComponent(Size)!.worldBounds;
    expect([overHall(), visibleArea.contains(goods().worldPosition)]).toEqual([[], true]);
  });

  test.each([
    ['that is still locked', 12],
    ['that no chapter offers yet', 20],
  ])('of a difficulty %s is grey, and only says so', async (_, chapter) => {
    await goTo(TaskType.通过地狱关卡, { chapter });
    // The task screen stays open and the toast is the sole effect of the tap.
    expect([overHall(), toasts]).toEqual([['UI_TaskView'], ['该模式尚未解锁']]);
    expect(seen('goBtn', rows()[0])!.getComponent(Sprite)!.grey).toBe(true);
  });
});
