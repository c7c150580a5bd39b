/*
 * Checks when the hall's red dots are due. STORIES lists, by red point type, changes to the save
 * with the answer expected after each one. The first test plays a story on a freshly prepared save
 * and asks RedPointCtrl after each change. The second mounts a real dot and shows what makes it
 * decide anew. The save managers and the test clock are shared state, so the changes within a
 * story add up and their order matters.
 */
import { expect, test } from 'vitest';
import { clock, instantiate, prefab, world, serverClock } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr as player } from '@/save/PlayerDataMgr';
import { RedPointCtrl } from '@/hall/RedPointCtrl';
import { redPoint } from '../../bundles/home/hallKit';
import { prepareSave } from '../../tools/prepareSave';
import { seen } from '../eyes';
import { useHall } from './hall';

useHall();

const DAY = 86_400_000;
/**
 * Returns the count, since the assignment is an expression, so a step can go on with `&&` after
 * holding any amount but 0.
 */
const hold = (id: number, count: number) => (player.globalData.propMap[id] = count);
const weaponLevels = () => Logic_GameDataSearch.weaponLevelMap.get(1)!;
const attackLevels = () => Logic_GameDataSearch.playerUpLevel.get(1)!;
const boxes = (dayType: number) =>
  [...Excel.taskPointBox_all.values()].filter((box) => box.dayType === dayType);
const firstTask = () => [...Excel.taskReward_all.values()][0];
const firstFundRow = () => [...Excel.jiJin_all.values()][0];

/** Changes to the save, made one after another, and whether the dot is due after each. */
type BattleStats = [change: () => unknown, isDue: boolean][];
/**
 * Returns the change without running it, so the chapter is added when the story gets to that step.
 */
const reach = (chapter: number) => () => HallMgr.addLevel(chapter);
const asItIs = () => {};

/**
 * Each step starts from what the steps before it left. In upEquip, one shard less than the first
 * price gives no dot and the exact price does; at the top level even a million shards don't, until
 * taking weapon 1 off lights it again. In zhanLing, claiming reward 2 at 399 points puts the dot
 * out, and the 400th point brings it back. Types without a story aren't tested here.
 */
const STORIES: Partial<Record<keyof typeof RedPointType, BattleStats>> = {
  freeDiamond: [
    [asItIs, true],
    [() => HallMgr.shopData.todayBuyDiamondCount++, false],
  ],
  freeGold: [
    [() => HallMgr.shopData.todayBuyDiamondCount++, true],
    [() => HallMgr.shopData.videoBuyGoldCount++, false],
  ],
  signin: [
    [asItIs, true],
    [() => (HallMgr.hallDayResetData.isSigninEnd = true), false],
  ],
  newgonggao: [
    [() => HallMgr.setGongGao(1), true],
    [() => Excel.dragongongao_all.forEach(({ id }) => HallMgr.setGongGao(id)), false],
  ],
  upEquip: [
    [() => hold(1, weaponLevels()[0].shengjixiaohao - 1), false],
    // Shards of a weapon that the player doesn't own.
    [() => hold(5, 9999), false],
    [() => hold(1, weaponLevels()[0].shengjixiaohao), true],
    [() => hold(1, 1e6) && (player.GetEquipDataById(1).level = weaponLevels().length), false],
    [() => player.RemoveDressUpEquip(1), true],
  ],
  canUpPlayerAtt1: [
    [() => hold(PropId.金币, 1e9) && HallMgr.addLevel(2), false],
    [reach(3), true],
    [() => hold(PropId.金币, attackLevels()[0].richNum - 1), false],
    [() => hold(PropId.金币, 1e9) && player.SetPlayerAttributeLevel(0, 10), false],
    [() => player.playerJieJi++, true],
  ],
  taskViewFinish: [
    [() => HallMgr.AddTaskTypeCount(firstTask().taskType, firstTask().needValue), false],
    [reach(5), true],
    [() => HallMgr.dayGetFinishIds.push(firstTask().id), false],
    [() => (HallMgr.taskDayExp = 240), true],
    [
      () =>
        HallMgr.dayBoxIds.push(
          ...boxes(0)
            .slice(0, -1)
            .map(({ id }) => id),
        ),
      false,
    ],
    [() => HallMgr.dayBoxIds.pop(), true],
    [() => clock.advance(DAY), false],
    [() => (HallMgr.taskWeekExp = boxes(1)[0].needPoint), true],
  ],
  zhanLing: [
    [reach(4), false],
    [reach(5), true],
    [() => player.GetZhanLingReward(1, false), false],
    [() => player.AddZhanLingEndTime(DAY), true],
    [() => clock.advance(DAY), false],
    [() => player.setZhanLingPoint(399), true],
    [() => player.GetZhanLingReward(2, false), false],
    [() => player.setZhanLingPoint(400), true],
  ],
  jiJin: [
    [() => player.SetPlayerAttributeLevel(0, firstFundRow().level), false],
    [reach(4), true],
    [() => player.GetJiJinReward(firstFundRow().id, false), false],
    [() => player.AddJiJinBuyTime(), true],
    [() => player.GetJiJinReward(firstFundRow().id, true), false],
  ],
  yueKa: [
    [() => player.SetYueKaEndTime(1, serverClock.now() + DAY), false],
    [reach(3), true],
    [() => clock.advance(DAY), false],
    [() => player.SetYueKaEndTime(3, 999), true],
    [() => HallMgr.hallDayResetData.getYueKaRewardIds.push(3), false],
  ],
};

test.each(Object.entries(STORIES))('the red point %s follows the save', (name, story) => {
  prepareSave();
  // Each change is followed at once by its question, because the next change would alter the
  // answer. Collecting the answers first lets a failure show the whole sequence.
  const decided = story.map(([change]) => {
    change();
    return RedPointCtrl.GetRedPointByType(RedPointType[name as keyof typeof RedPointType]);
  });
  expect(decided).toEqual(story.map(([, isDue]) => isDue));
});

test('a dot is decided again by its own types, by an event without a type, and when it reappears', () => {
  const { freeGold, signin, yueKa } = RedPointType;
  const item = world.addChild(instantiate(prefab('button', {}, redPoint('item', {}, [freeGold, signin]))));
  const isLit = () => seen('item_dot') !== null;
  // Uses up both reasons for the dot without telling it.
  HallMgr.shopData.videoBuyGoldCount = 1;
  HallMgr.hallDayResetData.isSigninEnd = true;
  // yueKa isn't among the dot's types, so the dot keeps its now outdated light.
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, yueKa);
  expect(isLit()).toBe(true);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, signin);
  expect(isLit()).toBe(false);

  HallMgr.shopData.videoBuyGoldCount = 0;
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  expect(isLit()).toBe(true);

  // No event follows this change; becoming active again is what makes the dot look.
  item.active = false;
  HallMgr.shopData.videoBuyGoldCount = 1;
  item.active = true;
  expect(isLit()).toBe(false);
  // The item hangs directly on the world, so the test removes it itself.
  item.destroy();
});
