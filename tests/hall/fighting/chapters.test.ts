/*
 * Drives the chapter carousel, the start of a battle and the difficulty picker, mostly by tapping
 * in an open hall and reading the labels. Each test prepares a save, where `chapter` is the newest
 * unlocked one and 118 means that all 117 are cleared. A start costs 5 of the 30 stamina, so 25
 * stands for one payment and 30 for none or a refund. Progress, picked difficulties and the last
 * chapter live in HallMgr and are mostly set before the hall opens, since they decide where the
 * carousel starts.
 */
import { describe, expect, test, vi } from 'vitest';
import { clock, setPlatform, Sprite, world } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { payRestart } from '@/battle/results';
import { GuideName, PropId, UpSkillLevelGuideIndex } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { Excel } from '@/excel';
import { BattleLauncher } from '@/hall/fighting/BattleLauncher';
import { enterChapter, isUnderpowered } from '@/hall/fighting/chapterEntry';
import { pickDifficulty, recommendedPower } from '@/hall/fighting/chapters';
import { HallMapItem } from '@/hall/fighting/HallMapItem';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../../eyes';
import { tap } from '../../finger';
import { expectSaveEqualsMemory } from '../../save/reload';
import { until, wait } from '../../time';
import { openHall, overHall, prepareSave, press, reload, toasts, useHall, type HallSave } from '../hall';
import { reachProgress, shownChapter, turn } from './tab';

useHall();

const battleOpens = () => until(() => String(UIManager.getAllViews()[0]?.uiName) === 'UI_Game', 5);
const strong = () => vi.spyOn(HallMgr, 'GetZhanLi').mockReturnValue(1e9);

function clearLaterChapters(): void {
  // These lie behind 117, the last chapter of the table, as a save from a release with more
  // chapters would have them.
  for (const chapter of [118, 119, 120]) {
    HallMgr.addLevel(chapter);
    HallMgr.updateLevelPro(chapter, 0, 70);
  }
}

describe('the carousel', () => {
  test.each<[string, HallSave, number]>([
    ['the newest chapter', { chapter: 7 }, 7],
    [
      'the older chapter played last',
      { chapter: 7, prepare: () => (HallMgr.wuYongMap.lastPickLevel = 3) },
      3,
    ],
    ['the last chapter once all are cleared', { chapter: 118 }, 117],
    ['the last chapter if a newer release had more', { chapter: 118, prepare: clearLaterChapters }, 117],
  ])('opens on %s', async (_, save, chapter) => {
    await openHall(save);
    expect(shownChapter()).toBe(chapter);
    expect(seen('rightBtn') === null).toBe(chapter === Excel.dragonlevel_all.size);
  });

  test('looks two locked chapters ahead, and keeps the shown lair in the middle in both directions', async () => {
    await openHall({ chapter: 5, prepare: () => (HallMgr.wuYongMap.lastPickLevel = 1) });
    // Lists the chapters whose lair stands exactly in the middle of the map. The shown chapter has
    // to be the only one, or the strips have got out of step with the chapter number.
    const centred = () =>
      world
        .getComponentsInChildren(HallMapItem)
        .flatMap(({ chaoXueNodes, mapIndexs }) =>
          mapIndexs.filter(
            (_, i) => chaoXueNodes[i].node.worldPosition.x === seen('mapNode')!.worldPosition.x,
          ),
        );
    expect(seen('leftBtn')).toBeNull();
    // With 5 as the newest, the walk passes two locked chapters, turns at 7, comes back to 1 and
    // turns again, so both ends and both directions are covered.
    for (const chapter of [2, 3, 4, 5, 6, 7, 6, 5, 4, 3, 2, 1, 2]) {
      await turn(chapter > shownChapter() ? 'rightBtn' : 'leftBtn');
      expect([shownChapter(), centred()]).toEqual([chapter, [chapter]]);
      expect(read('unlockLabel')).toBe(chapter > 5 ? `通关关卡${chapter - 1}后解锁` : undefined);
      expect(seen('rightBtn') === null).toBe(chapter === 7);
    }
  });

  test('marks the ways to ready boxes, but not to those of the newest chapter', async () => {
    const prepare = () => {
      // Filling a chapter's list with 1 marks its boxes as taken. That leaves a ready box on
      // normal in chapter 1, one on hard in chapter 2, and those of chapter 4, the newest, which
      // the right mark has to ignore.
      for (const chapter of [2, 3]) HallMgr.GetChatperRewardIds(chapter, 0).fill(1);
      reachProgress(2, 1, 25);
      reachProgress(4, 0, 50);
      HallMgr.wuYongMap.lastPickLevel = 2;
    };
    const marks = () => ['leftBoxBtn', 'nanDuRedPoint', 'rightBoxBtn'].map((name) => seen(name) !== null);
    await openHall({ chapter: 4, prepare });
    expect(marks()).toEqual([true, true, false]);
    await turn('leftBoxBtn');
    expect(marks()).toEqual([false, false, true]);
  });

  test('jumps to the nearest ready box on either side, at its difficulty, also from a locked chapter', async () => {
    const prepare = () => {
      for (const chapter of [1, 3, 4, 5, 6]) HallMgr.GetChatperRewardIds(chapter, 0).fill(1);
      for (const chapter of [1, 3]) HallMgr.SaveLevelNanDuData(chapter, 0, 1);
      // Chapter 2 was last left on hard, but its waiting box is on normal; chapter 3 is the other
      // way round. The jump therefore has to switch the difficulty as well as the chapter.
      HallMgr.SaveLevelNanDuData(2, 1, 1);
      reachProgress(3, 1, 25);
    };
    await openHall({ chapter: 7, prepare });
    for (const chapter of [8, 9]) {
      await turn('rightBtn');
      expect(shownChapter()).toBe(chapter);
    }
    await turn('leftBoxBtn');
    expect([shownChapter(), read('nanDuLabel')]).toEqual([3, '困难']);
    await turn('leftBoxBtn');
    expect([shownChapter(), read('nanDuLabel'), seen('leftBoxBtn')]).toEqual([2, '普通', null]);
  });

  test('pays and starts nothing while it slides', async () => {
    const prepare = () => {
      HallMgr.GetChatperRewardIds(2, 0).fill(1);
      HallMgr.wuYongMap.lastPickLevel = 2;
    };
    await openHall({ chapter: 4, prepare });
    const items = { ...PlayerDataMgr.globalData.propMap };
    // tap rather than turn: the slide is still running when the taps of the next line arrive.
    await tap(seen('rightBtn')!);
    for (const name of ['boxBtn3', 'leftBoxBtn', 'saoDangBtn', 'startBtn']) await tap(seen(name)!);
    await wait(2);
    expect([PlayerDataMgr.globalData.propMap, overHall(), shownChapter()]).toEqual([items, [], 3]);
  });
});

describe('starting a battle', () => {
  test('a second start that gets past the button and the overlay pays nothing', async () => {
    await openHall();
    const launcher = new BattleLauncher();
    launcher.start(1);
    launcher.start(1);
    await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady);
    expect(PlayerDataMgr.power).toBe(25);
  });

  test('a battle that has begun is paid for, also if the game is closed in the middle of it', async () => {
    await openHall();
    new BattleLauncher().start(1);
    await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady);
    await reload();
    expect(PlayerDataMgr.power).toBe(25);
  });

  // `after` is the stamina once the refund is in. A first start goes 30, 25, 30. A restart is paid
  // on top of a battle that has begun, so it goes 25, 20, 25 and the first 5 stay spent.
  test.each([
    ['the battle', false, 30],
    ['its restart', true, 25],
  ])('gives back the stamina if the game is closed before %s has loaded', async (_, isRestart, after) => {
    const battle = () => UIManager.getViewByName('game', 'UI_Game');
    await openHall();
    new BattleLauncher().start(1);
    // Waits only until the view exists; waiting for isReady would let the battle load and make the
    // payment final.
    await until(battle);
    if (isRestart) {
      await until(() => battle()!.isReady);
      payRestart();
    }
    expect([battle()!.isReady, PlayerDataMgr.power]).toEqual([isRestart, after - 5]);
    await reload();
    await reload();
    expect(PlayerDataMgr.power).toBe(after);
  });

  test('keeps the stamina if the game is closed during the battle', async () => {
    await openHall();
    new BattleLauncher().start(1);
    await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady);
    await reload();
    expect(PlayerDataMgr.power).toBe(25);
  });

  test('a double tap pays once, and starts a chapter battle even after the coin dungeon', async () => {
    strong();
    await openHall({ chapter: 12 });
    EventMgr.dispatchEvent(EVENT_TYPE.JumpLevel, 4, 1);
    // A coin dungeon left over in Logic_Game would turn the start into a dungeon run if the
    // chapter start did not set these fields again.
    Logic_Game.choose({ levelId: 1, isCoinDungeon: true });
    const page = seen('startBtn')!;
    await tap(page);
    await wait(0.1);
    await tap(page);
    await battleOpens();
    expect(Logic_Game).toMatchObject({ levelId: 4, levelNanDu: 1, _levelModel: 0 });
    expect([PlayerDataMgr.power, HallMgr.wuYongMap.lastPickLevel]).toEqual([25, 4]);
  });

  // The first case has no reason for a refusal until it turns to the locked chapter. The last has
  // 4 stamina, one too few, and starts the regeneration clock now so that none is added.
  test.each<[string, HallSave, arrow?: 'rightBtn']>([
    ['章节未解锁', {}, 'rightBtn'],
    ['还有空位没有上阵武器', { prepare: () => PlayerDataMgr.RemoveDressUpEquip(0, 3) }],
    [
      '体力不足',
      { items: { [PropId.体力]: 4 }, prepare: () => (PlayerDataMgr.lastAddPowerTime = clock.now()) },
    ],
  ])('is refused with "%s", by a grey button', async (message, save, arrow) => {
    await openHall(save);
    const isGrey = () => seen('startBtn')!.getComponent(Sprite)!.grey;
    if (arrow) {
      expect(isGrey()).toBe(false);
      await turn(arrow);
    }
    expect(isGrey()).toBe(true);
    const { power } = PlayerDataMgr;
    await press('startBtn');
    await wait(1);
    expect([toasts, PlayerDataMgr.power, overHall()]).toEqual([[message], power, []]);
  });

  test('the rule refuses a difficulty that is not reached, and lets a developer leave slots empty', () => {
    prepareSave({ chapter: 3 });
    // Chapter 3 is reached only on normal, so the first call has to return false before anything
    // is paid: the final 25 is the price of the second call alone.
    pickDifficulty(3, 1);
    expect(enterChapter(3)).toBe(false);
    pickDifficulty(3, 0);
    PlayerDataMgr.RemoveDressUpEquip(0, 3);
    // Entering the newest chapter has to replace this 1 by 0, while an older chapter is stored by
    // its number.
    HallMgr.wuYongMap.lastPickLevel = 1;
    setPlatform({ devTools: true });
    const isEntered = enterChapter(3);
    // Reset ahead of the expectation, so a failure there can't leave the developer tools on for
    // later tests.
    setPlatform({ devTools: false });
    expect([isEntered, PlayerDataMgr.power, HallMgr.wuYongMap.lastPickLevel]).toEqual([true, 25, 0]);
  });

  test('warns a player who is more than the margin below the recommended power', async () => {
    // The margin is 500: exactly 500 below passes without a warning, 501 below brings it.
    const power = vi.spyOn(HallMgr, 'GetZhanLi').mockReturnValue(recommendedPower(40, 0) - 500);
    await openHall({ chapter: 40 });
    expect(isUnderpowered(40)).toBe(false);
    power.mockReturnValue(recommendedPower(40, 0) - 501);
    await press('startBtn');
    await press('backBtn');
    expect([overHall(), PlayerDataMgr.power]).toEqual([[], 30]);
    await press('startBtn');
    await press('queBtn');
    await battleOpens();
    expect([Logic_Game.levelId, PlayerDataMgr.power]).toEqual([40, 25]);
  });

  test('the weapon tutorial ends with a finger on the start button', async () => {
    const { 武器升级: guide } = GuideName;
    // Puts the tutorial at the step after the first cleared chapter. The presses below follow it
    // in its fixed order, each after a second in which the next control can appear.
    const prepare = () => PlayerDataMgr.GMSetGuideIndex(guide, UpSkillLevelGuideIndex.第一次通关);
    await openHall({ chapter: 2, prepare });
    for (const control of ['btnNode', 'btnNode', 'btnNode', 'closeBtn', 'btnNode']) {
      await wait(1);
      await press(control);
    }
    await battleOpens();
    expect(PlayerDataMgr.GetGuideIndexByTaskName(GuideName.武器升级)).toBe(UpSkillLevelGuideIndex.引导完结);
  });

  test('returns the stamina and stays in the hall if the battle fails to load', async () => {
    await openHall();
    // Only the next call fails, so the second press goes through the real open and shows that the
    // failed start has not blocked the launcher.
    const open = vi.spyOn(UIManager, 'open').mockResolvedValueOnce(null);
    await press('startBtn');
    await wait(1);
    expect([open.mock.calls.length, PlayerDataMgr.power, toasts.length]).toEqual([1, 30, 1]);
    await press('startBtn');
    await battleOpens();
  });
});

describe('the difficulty picker', () => {
  test('stores only what is confirmed, and offers hard from chapter 10 but not yet hell', async () => {
    await openHall({ chapter: 10, prepare: () => (HallMgr.wuYongMap.lastPickLevel = 9) });
    await press('nanDuBtn');
    // From normal, the left arrow goes round to hell, difficulty 2, which can be looked at but has
    // no okBtn.
    await press('leftBtn');
    expect([seen('okBtn'), read('unlockLabel')]).toEqual([null, '通关16章解锁']);
    expect(texts(seen('diSprite')!)).toContain(String(recommendedPower(9, 2)));
    await tap({ x: 375, y: 40 });
    expect([overHall(), HallMgr.GetLevelNanDuData(9).lastPick]).toEqual([[], 0]);

    await press('nanDuBtn');
    await press('kunNanBtn');
    await press('okBtn');
    expect(HallMgr.GetLevelNanDuData(9)).toEqual({ lastPick: 1, finish: 1 });
    expect([read('nanDuLabel'), read('needPowerLabel')]).toEqual(['困难', `${recommendedPower(9, 1)}`]);
    expect([seen('saoDangBtn'), read('chapterProgressLabel')]).toEqual([null, '0%']);
    await expectSaveEqualsMemory();
  });

  test('a difficulty that is not reached can be looked at, and is dropped by the next slide', async () => {
    await openHall({ chapter: 20 });
    EventMgr.dispatchEvent(EVENT_TYPE.JumpLevel, 5, 2);
    expect([read('unlockLabel'), seen('startBtn'), seen('saoDangBtn')]).toEqual([
      '请通关困难关卡后解锁',
      null,
      null,
    ]);
    await turn('leftBtn');
    await turn('rightBtn');
    expect([read('nanDuLabel'), seen('startBtn') !== null]).toEqual(['困难', true]);
    const lairs = world.getComponentsInChildren(HallMapItem).flatMap((strip) => strip.chaoXueNodes);
    // Images of lairs on normal end in _1. The only other one has to be the hard lair, so no
    // picture of the dropped difficulty is left on a neighbour.
    expect(lairs.filter((lair: Sprite) => !lair.path.endsWith('_1')).map(({ path }) => path.at(-1))).toEqual([
      '2',
    ]);
  });

  // The first task leads to 19 because 20 itself isn't cleared yet. With 16 as the newest chapter
  // only 15 are cleared, one short of what hell needs, so the third task stays on the newest
  // chapter at normal.
  test.each([
    [20, 1, 19, '困难'],
    [20, 2, 6, '地狱'],
    [16, 2, 16, '普通'],
  ])(
    'at chapter %i a task for difficulty %i leads to chapter %i on %s',
    async (chapter, difficulty, shown, name) => {
      await openHall({ chapter, prepare: () => HallMgr.SaveLevelNanDuData(6, 0, 2) });
      EventMgr.dispatchEvent(EVENT_TYPE.ShowNanDuByTask, difficulty);
      expect([shownChapter(), read('nanDuLabel')]).toEqual([shown, name]);
    },
  );
});
