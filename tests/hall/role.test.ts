/*
 * Plays the hall's attribute tab as a player would: openRole prepares a save with given attribute
 * levels and gold, taps buy levels, and the checks compare the visible texts with PlayerDataMgr.
 * The three levels add up to the player level, which brings shards, a weapon or a rank at certain
 * totals, announced by popups that dismiss closes. Some tests reload or leave the tab halfway
 * through such a sequence, and others call the level functions without opening the hall.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { world, type Node } from '@/engine';
import { GuideName, PropId } from '@/core/Const_Common';
import { User } from '@/core/User';
import { Excel, loadConfig } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { ScrollList } from '@/ui/ScrollList';
import { UIManager } from '@/ui/UIManager';
import { ModuleIndexs } from '@/hall/Const_Module';
import { rankUp, upgradeAttribute } from '@/hall/role/attributeLevels';
import { Item_PreviewItem } from '@/hall/role/Item_PreviewItem';
import { claimLevelRewards, takeAnnouncements } from '@/hall/role/levelRewards';
import { bandProgress, rewardBands } from '@/hall/role/rewardBands';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { expectSaveEqualsMemory } from '../save/reload';
import { until, wait } from '../time';
import { useTables } from '../useTables';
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
} from './hall';

useHall();

const GOLD = PropId.金币;
const DAGGERS = 23;
const [ATTACK, CRIT, SPEED] = [0, 1, 2];

const gold = () => PlayerDataMgr.GetPropById(GOLD);
const button = (index: number): Node => seen('upFather')!.children[index];
/**
 * Adds up the shards of the weapons of quality 1, so a check doesn't depend on which of them a
 * reward went to.
 */
const greenShards = () =>
  [...Excel.dragonskill_all.values()].reduce(
    (sum, { id, quality }) => sum + (quality === 1 ? PlayerDataMgr.GetPropById(id) : 0),
    0,
  );

const openRole = (levels: HallSave['levels'], held = 100_000) =>
  openHall({ chapter: 3, tab: ModuleIndexs.UpLevel, levels, items: { [GOLD]: held } });

async function dismiss(popup: string): Promise<void> {
  // An array turns into its names joined by commas, so this waits for the popup to be the only one
  // open.
  await until(() => String(overHall()) === popup, 5);
  await (popup === 'UI_JinJieView' ? press('closeBtn') : tapBackdrop());
}

describe('buying attribute levels', () => {
  test('a tap pays the listed price and shows what it brought', async () => {
    await openRole([0, 0, 0], 500);
    expect([ATTACK, CRIT, SPEED].map((index) => texts(button(index)).slice(1, 4))).toEqual([
      ['+1', '等级0', '250'],
      ['+0.2%', '等级0', '200'],
      ['+0.5%', '等级0', '200'],
    ]);
    await tap(button(ATTACK));
    expect(texts(seen('LevelUpNode')!).slice(1)).toEqual(['100', '+10']);
    expect(texts(button(ATTACK))).toEqual(expect.arrayContaining(['等级1', '300']));
    expect([gold(), read('atkValueLabel'), read('playerZhanLiLabel')]).toEqual([250, '11', '110']);
    expect(HallMgr.GetTaskDataByType(TaskType.升级角色, false)).toBe(1);
    await wait(0.8);
    expect(read('zhanLiLabel')).toBe('110');
    await wait(0.5);
    expect([seen('LevelUpNode'), seen('startItem')]).toEqual([null, null]);
  });

  test('a refused tap explains itself and changes nothing', async () => {
    // Attack stands at the limit of its rank, and 199 gold is one short of the 200 that crit
    // costs.
    await openRole([10, 0, 0], 199);
    await tap(button(ATTACK));
    await tap(button(CRIT));
    expect(toasts).toEqual([expect.stringMatching(/已满级.*请先升级其他属性/), '道具不足']);
    expect([gold(), PlayerDataMgr.playerLevel]).toEqual([199, 10]);
    expect(seen('gou', button(ATTACK))).not.toBeNull();
  });

  test('thirty fast taps buy a whole rank for exactly the listed costs', async () => {
    await openRole([0, 0, 0]);
    const shown: string[] = [];
    // Rounds that close a popup count as well, and the limit of 200 ends the loop if the rank
    // never comes. The level modulo 3 runs 0, 1, 2, 0, so the attributes rise in turn and none is
    // full early. After the rank-up the loop goes on until the last popup is closed.
    for (let taps = 0; PlayerDataMgr.playerJieJi === 0 || overHall().length > 0; taps++) {
      expect(taps).toBeLessThan(200);
      const [popup] = overHall();
      if (popup) {
        shown.push(popup);
        await dismiss(popup);
      } else await tap(button(PlayerDataMgr.playerLevel % 3));
    }
    const firstRank = [...Excel.player_Uplevel_all.values()].filter(({ dengjie }) => dengjie === 1);
    expect(100_000 - gold()).toBe(firstRank.reduce((sum, { richNum }) => sum + richNum, 0));
    // Totals of 10, 20 and 30 bring shards, the daggers and shards again, and 30 also brings the
    // rank.
    expect(shown).toEqual(['UI_GetItems', 'UI_UnLockView', 'UI_GetItems', 'UI_JinJieView']);
    expect([greenShards(), PlayerDataMgr.GetEquipDataById(DAGGERS).isUnLock]).toEqual([20, true]);
    expect([read('dengjieLabel'), ...texts(button(ATTACK)).slice(1, 3)]).toEqual(['I', '+2', '等级0']);
    expect(seen('redPoint_dot', seen('tabUpLevel')!), 'the new rank is affordable').not.toBeNull();
  });

  test('each red point goes out when its level is no longer affordable', async () => {
    // The first levels cost 250, 200 and 200, and the second level of attack 300. After attack,
    // 200 gold is left, enough for the other two; after crit, nothing is.
    await openRole([0, 0, 0], 450);
    const lit = () => [ATTACK, CRIT, SPEED].map((index) => seen('redPoint_dot', button(index)) !== null);
    expect(lit()).toEqual([true, true, true]);
    await tap(button(ATTACK));
    expect(lit()).toEqual([false, true, true]);
    await tap(button(CRIT));
    expect(lit()).toEqual([false, false, false]);
  });

  test('a tester completes a stage for one price, and receives the skipped rewards together', async () => {
    prepareSave({ levels: [3, 6, 0], items: { [GOLD]: 630 } });
    vi.spyOn(User, 'whiteList', 'get').mockReturnValue(true);
    // For a tester one purchase fills the attribute up to 10, so 3 + 6 + 0 becomes 10 + 6 + 10 =
    // 26.
    expect([upgradeAttribute(0), upgradeAttribute(2)]).toEqual(['upgraded', 'upgraded']);
    expect([PlayerDataMgr.playerLevel, gold()]).toEqual([26, 0]);
    // The jump from 9 to 26 passes 10 and 20: ten shards for the first, the daggers for the
    // second.
    expect(claimLevelRewards().reduce((sum, { count }) => sum + count, 0)).toBe(10);
    expect(takeAnnouncements()).toEqual([{ id: DAGGERS, isSkill: true }]);
    expect([claimLevelRewards(), takeAnnouncements()]).toEqual([[], []]);
  });

  test('the last stage has no rank-up and no further level', () => {
    prepareSave({ levels: [500, 500, 500], items: { [GOLD]: 1e9 } });
    // 1500 levels at 30 to a rank make 50 ranks counted from 0, so 49 is the last and no amount of
    // gold buys more.
    expect([PlayerDataMgr.playerJieJi, rankUp(), upgradeAttribute(0)]).toEqual([49, false, 'capped']);
  });
});

describe('a reload', () => {
  test.each(['UI_GetItems', 'UI_JinJieView'])('under %s loses and doubles nothing', async (popup) => {
    // One tap short of 30, where a reward and a rank-up fall due together.
    await openRole([10, 10, 9]);
    const before = greenShards();
    await tap(button(SPEED));
    if (popup === 'UI_JinJieView') await dismiss('UI_GetItems');
    await until(() => String(overHall()) === popup, 5);
    // The reload starts from the save, so what the tap earned must be there while the popup is
    // still open.
    await expectSaveEqualsMemory();

    await reload(ModuleIndexs.UpLevel);
    // In the first case the rank-up popup was still to come and is caught up on. The items popup
    // doesn't return, as its shards are already counted.
    expect(overHall()).toEqual(popup === 'UI_GetItems' ? ['UI_JinJieView'] : []);
    expect([greenShards() - before, PlayerDataMgr.playerJieJi]).toEqual([10, 1]);
  });

  test.each([0, 1, 2])(
    'after %i taps of the guide leaves it finishable, with one paid level',
    async (taps) => {
      const step = () => PlayerDataMgr.GetGuideIndexByTaskName(GuideName.人物升级);
      await openHall({
        chapter: 3,
        items: { [GOLD]: 1000 },
        prepare: () => PlayerDataMgr.GMSetGuideIndex(GuideName.人物升级, 1),
      });
      for (let i = 0; i < taps; i++) await wait(1).then(() => press('btnNode'));
      await reload(ModuleIndexs.UpLevel);
      // The reload opens the tab directly, so one press remains after 0 or 1 taps, and none after
      // 2, when the level is already paid.
      if (taps < 2) await press('btnNode');
      expect([step(), PlayerDataMgr.playerLevel, gold(), seen('GuideMask')]).toEqual([3, 1, 750, null]);
    },
  );
});

describe('the level bar', () => {
  test.each([
    [0, 0],
    [10, 0.4],
    [11, 0.49],
    [19, 0.85],
    [20, 0.15],
    [30, 0.4],
  ])('level %i stands at %f', (level, progress) => {
    // A band excludes its `end`: level 19 is at 0.85 of its band, while 20 fails `level < end`
    // there and begins the next one at 0.15.
    const band = rewardBands().find(({ end }) => level < end)!;
    expect(bandProgress(level, band)).toBeCloseTo(progress);
  });

  test('marks the rewards ahead, explains them, and slides to the next band', async () => {
    await openRole([10, 9, 0]);
    expect([seen('rewardTu'), read('wRNameLabel'), read('rwLabel2')]).toEqual([null, '旋转匕首', '20级']);
    await tap(button(CRIT));
    await tap(button(SPEED));
    expect(PlayerDataMgr.playerLevel, 'input is blocked during the slide').toBe(20);
    await dismiss('UI_UnLockView');
    expect([read('jingYingLevel'), read('rewardIconLabel'), read('rwLabel2')]).toEqual([
      '1阶',
      'x10',
      '40级',
    ]);
    await press('tubiao');
    expect(read('strNodeLabel')).toBe('进阶到1阶大幅提升属性');
    await press('closeBtn');
  });
});

test('leaving the tab during the slide to the next band loses neither the reward nor the controls', async () => {
  const hall = await openRole([10, 9, 0]);
  await tap(button(CRIT));
  // Not awaited, so the tab changes while the slide is still running.
  void hall.ShowViewByType(ModuleIndexs.Fighting, true);
  await wait(1);
  void hall.ShowViewByType(ModuleIndexs.UpLevel, true);
  await dismiss('UI_UnLockView');
  await tap(button(SPEED));
  expect([overHall(), PlayerDataMgr.playerLevel, read('rwLabel2')]).toEqual([[], 21, '40级']);
});

test('the rank-up popup compares the attribute values of both ranks', async () => {
  // A value lists pairs of attribute and amount, parted by semicolons. Attribute 3 appears in row
  // 2 alone, so the popup must compare it with 0 and show +2. Sixty levels are two ranks, which
  // makes these the rows compared.
  const rows = { 1: ['1', 'One', '1,5'], 2: ['2', 'Two', '1,5;3,2'] };
  loadConfig('attributeUplevel', { header: ['id', 'name', 'value'], rows });
  onTestFinished(() => useTables('attributeUplevel'));
  await openHall({ levels: [20, 20, 20] });
  void UIManager.open('home', 'UI_JinJieView');
  await wait(1);
  expect([read('lastLevelLabel'), read('currLevelLabel')]).toEqual(['精英 - 1阶', '精英 - 2阶']);
  expect(seen('itemFather')!.children.map((line) => texts(line).slice(1))).toEqual([
    ['5', '5', '0'],
    ['0', '2', '+2'],
  ]);
});

test('the preview opens at the next reward, and only builds the rows in view', async () => {
  await openRole([10, 10, 5]);
  await press('yulanBtn');
  await wait(1);
  const rows = () => world.getComponentsInChildren(Item_PreviewItem).map(({ node }) => node);
  // The `!` is there for the type checker: a row that isn't built gives undefined, which the last
  // check relies on.
  const rowOf = (level: number) => rows().find((row) => texts(row).includes(`Lv.${level}`))!;
  expect(rows().length).toBeLessThan(10);
  expect(texts(rowOf(30))).toEqual(['Lv.30', 'x10', Excel.attributeUplevel(1)!.name]);
  expect([seen('marker', rowOf(30))?.y, seen('tiao', rowOf(40))]).toEqual([66, null]);

  const list = seen('scrollViewNode')!.getComponent(ScrollList)!;
  // Low levels are at the bottom of the list and high ones at the top. At level 25 the rows 10 and
  // 20 are reached and 30 isn't.
  list.scrollToBottom();
  expect([10, 20, 30].map((level) => seen('getNode', rowOf(level)) !== null)).toEqual([true, true, false]);
  list.scrollToTop();
  // The list ends at the highest level that a player can reach.
  expect([rowOf(1500), rowOf(1510)].map(Boolean)).toEqual([true, false]);
});
