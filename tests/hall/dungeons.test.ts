/*
 * Tests the list of side dungeons, their entry popup and the paths into and out of a run. The
 * rules come first, called directly; the rest taps through the hall. Dungeon 1 leaves the hall for
 * a battle, while dungeon 2 runs its prefab above the hall. Much of it is bookkeeping: the first
 * 20 runs of a day cost 3 stamina each, later ones a free reward, a video or a voucher, and what
 * was paid must come back if the mode fails to load.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { clock, Opacity, prefab, Sprite } from '@/engine';
import { useScreen } from '@/engine/screen';
import { Logic_Game } from '@/battle/Logic_Game';
import { PropId } from '@/core/Const_Common';
import { DOWNLOAD_FAILED } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { ModuleIndexs } from '@/hall/Const_Module';
import { dungeonReward, nextSweepPayment, sweepDungeon, sweepsLeft } from '@/hall/sidemode/dungeons';
import { UI_FenBenGame } from '@/hall/sidemode/UI_FenBenGame';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { ShowGetitemsView } from '@/ui/showReward';
import { UIManager } from '@/ui/UIManager';
import { prepareSave, type HallSave } from '../../tools/prepareSave';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { expectSaveEqualsMemory } from '../save/reload';
import { until, wait } from '../time';
import {
  openHall,
  overHall,
  press,
  reload,
  slowVideos,
  tapBackdrop,
  toasts,
  useHall,
  useUpFreeVideos,
} from './hall';

useHall();

/**
 * Read at each call, so the table is needed only once a test runs.
 */
const coins = () => Excel.dragonenewmodule(1)!;
const gold = () => PlayerDataMgr.GetPropById(PropId.金币);
/**
 * The spread comes last, so a test can replace the chapter 10 that is just enough for the coin
 * dungeon.
 */
const openTab = (save: HallSave = {}) => openHall({ chapter: 10, tab: ModuleIndexs.Collectibles, ...save });
const tapRow = (index: number) => tap(seen('modeSprite', seen('dungeonRows')!.children[index])!);

const isGrey = (button: string) => seen(button)!.getComponent(Sprite)!.grey;

/** The texts of a part of the list's first row; null if the part is hidden. */
function inCoinRow(name: string): string | null {
  const part = seen(name, seen('dungeonRows')!.children[0]);
  return part && texts(part).join();
}

/**
 * `row` counts from 0 in the list, while the ids in the save and the table count from 1: row 0 is
 * dungeon 1.
 */
async function openEntry(save: HallSave = {}, row = 0): Promise<void> {
  await openTab(save);
  await tapRow(row);
  await wait(0.5);
}

describe('the rules', () => {
  test('the coin dungeon pays its listed gold and the coins of its chain', () => {
    const paid = [1, 2, 3, 4, 5].map((difficulty) => dungeonReward(coins(), difficulty));
    expect(paid).toEqual([2400, 4100, 5800, 8500, 12_200].map((count) => [{ id: PropId.金币, count }]));
  });

  test("sweeps need a cleared difficulty, use a card's stamina sweeps first, and return the next day", () => {
    prepareSave({ chapter: 10 });
    HallMgr.setFubenNandU(1, 2);
    HallMgr.vipAttribute.saoDangCount = 2;
    // Difficulty 2 is reached but not cleared, so it can't be swept.
    expect(sweepDungeon(coins(), 2, 'stamina')).toBeNull();
    const sweeps = [1, 2, 3, 4, 5].map(() => {
      // The remaining sweeps and the payment are read before the sweep, the stamina after it. Of
      // four sweeps a day the card pays two with stamina, 30 to 27 to 24, and videos pay the other
      // two; the fifth returns null and costs nothing.
      const [left, payment] = [sweepsLeft(coins(), 1), nextSweepPayment(coins())];
      return [left, payment, sweepDungeon(coins(), 1, payment) !== null, PlayerDataMgr.power];
    });
    expect(sweeps).toEqual([
      [4, 'stamina', true, 27],
      [3, 'stamina', true, 24],
      [2, 'video', true, 24],
      [1, 'video', true, 24],
      [0, 'video', false, 24],
    ]);
    expect([gold(), HallMgr.getFubenCount(1)]).toEqual([4 * 2400, 0]);
    clock.advance(86_400_000);
    expect(sweepsLeft(coins(), 1)).toBe(4);
    useUpFreeVideos();
    expect(sweepsLeft(coins(), 1), 'no more than the stamina pays for').toBe(2);
  });
});

test('a dungeon whose mode this version lacks can be listed, but not paid for', async () => {
  const dungeon = Excel.dragonenewmodule(1)!;
  const { fubenres } = dungeon;
  // This changes the shared table row itself, so the callback below has to restore it, even if the
  // test fails.
  Object.assign(dungeon, { fubenres: 6 });
  onTestFinished(() => void Object.assign(dungeon, { fubenres }));
  await openEntry();
  expect([inCoinRow('itemcount'), toasts.join(), overHall()]).toEqual(['功能未开放', '功能未开放', []]);
});

describe('the coin dungeon', () => {
  test('is locked before chapter 10', async () => {
    await openTab({ chapter: 9 });
    await tapRow(0);
    expect([toasts.join(), inCoinRow('levellb'), inCoinRow('hongdian'), overHall()]).toEqual([
      '请通关10关卡后再试',
      '10章',
      null,
      [],
    ]);
  });

  test('shows every difficulty, but offers only the reached ones', async () => {
    await openEntry();
    const offer = () => [
      read('nanduLb'),
      ...texts(seen('itemNode')!),
      seen('openBtn') && texts(seen('openBtn')!).join(' '),
    ];
    expect([offer(), seen('saoDangBtn')]).toEqual([['1', 'x2400', '挑战 x3'], null]);
    await press('leftBtn');
    expect(toasts.join()).toBe('已经是最低难度了');
    await press('rightBtn');
    expect([offer(), read('notice')]).toEqual([['2', 'x4100', null], '请先通关上一个难度']);
  });

  test('costs stamina once at a double tap, and returns to its tab', async () => {
    await openEntry({ prepare: () => HallMgr.setFubenNandU(1, 3) });
    // A leftover choice from a chapter battle, which the dungeon has to replace: the run gets
    // difficulty 2 as its levelId, and levelNanDu goes back to 0.
    Logic_Game.choose({ levelId: 1, levelNanDu: 2 });
    await press('rightBtn');
    // The position is kept because the first tap may remove the button, and the second has to land
    // on the same spot.
    const button = seen('openBtn')!.worldPosition;
    await tap(button);
    await tap(button);
    await until(() => UIManager.getViewByName('game', 'UI_Game')?.isReady);
    const { _levelModel, levelId, levelNanDu } = Logic_Game;
    expect([_levelModel, levelId, levelNanDu, GameGlobalVariable.fuBenId]).toEqual([1, 2, 0, 1]);
    expect([PlayerDataMgr.power, UIManager.getViewByName('home', 'UI_Hall'), overHall()[0]]).toEqual([
      27,
      null,
      'UI_Game',
    ]);
    await expectSaveEqualsMemory();

    Logic_Game.backHome();
    await until(() => seen('Module_Collectibles'));
    expect([inCoinRow('itemcount'), Logic_Game._levelModel, GameGlobalVariable.fuBenId]).toEqual([
      '剩余挑战次数:19',
      0,
      -1,
    ]);
  });

  test('counts nothing without the stamina', async () => {
    await openEntry({
      items: { [PropId.体力]: 2 },
      // Starting the regeneration clock now keeps the stamina at 2, one below the price of a run.
      prepare: () => (PlayerDataMgr.lastAddPowerTime = clock.now()),
    });
    await press('openBtn');
    await wait(1);
    expect([overHall(), PlayerDataMgr.power, HallMgr.getFubenCount(1)]).toEqual([['UI_ModulePop'], 2, 0]);
  });

  test('greys what costs more stamina than there is', async () => {
    // Reaching difficulty 2 makes difficulty 1 sweepable, and the card makes its sweep cost
    // stamina, so both buttons appear and both lack the third point.
    const prepare = () => {
      HallMgr.setFubenNandU(1, 2);
      PlayerDataMgr.SetYueKaEndTime(3, 999);
      PlayerDataMgr.lastAddPowerTime = clock.now();
    };
    await openEntry({ items: { [PropId.体力]: 2 }, prepare });
    expect(['openBtn', 'saoDangBtn'].map(isGrey)).toEqual([true, true]);
  });

  test("asks for a video once the day's runs are used up", async () => {
    // 20 is the number of runs a day that stamina pays for; from there on a run needs a video.
    await openEntry({ prepare: () => (HallMgr.hallDayResetData.fubencount[1] = 20) });
    const endVideo = slowVideos();
    expect([texts(seen('openBtn')!), seen('video', seen('openBtn')!)?.active]).toEqual([['挑战'], true]);
    await press('openBtn');
    // A skipped video leaves the popup open and the count at 20; the watched one counts the run as
    // 21 without touching the 30 stamina.
    await endVideo('skipped');
    expect([overHall(), HallMgr.getFubenCount(1)]).toEqual([['UI_ModulePop'], 20]);
    await press('openBtn');
    await endVideo('watched');
    expect([HallMgr.getFubenCount(1), PlayerDataMgr.power, seen('hongdian')]).toEqual([21, 30, null]);
    await until(() => overHall()[0] === 'UI_Game');
  });

  test('does not start a run for a video that is reported after the player has closed it', async () => {
    await openEntry({ prepare: () => (HallMgr.hallDayResetData.fubencount[1] = 20) });
    const endVideo = slowVideos();
    await press('openBtn');
    // The player is back in the popup before the video's end is reported. Closing the popup gives
    // the run up, so the late report may only bring a voucher.
    endVideo.comeBack();
    await press('closeBtn');
    await endVideo('watched');
    expect([HallMgr.getFubenCount(1), PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([20, 1]);
  });
});

test.each([
  [0, true],
  [FREE_PER_DAY, false],
])(
  'after the last run for stamina and %i free rewards the row offers the others, with a red point: %s',
  async (taken, isShown) => {
    await openTab({
      prepare() {
        HallMgr.hallDayResetData.fubencount[1] = 20;
        for (let i = 0; i < taken; i++) HallMgr.addFreeVideo();
      },
    });
    expect([inCoinRow('itemcount'), seen('hongdian') !== null]).toEqual([
      `剩余挑战次数:${FREE_PER_DAY - taken}`,
      isShown,
    ]);
  },
);

describe('a dungeon whose mode runs in the host', () => {
  const WHEEL_ROW = 1;
  const WHEEL_WEAPON = 27;

  function installWheel(loaded: ReturnType<typeof prefab> | null): void {
    vi.spyOn(UI_FenBenGame.prototype, '_loadRes').mockResolvedValue(loaded);
  }

  test('runs above the hall and gives it back', async () => {
    installWheel(prefab('Wheel', {}));
    await openEntry({ chapter: 20 }, WHEEL_ROW);
    await press('openBtn');
    await wait(1.5);
    const wheel = seen('Wheel')!;
    expect([GameGlobalVariable.fuBenId, UI_FenBenGame.nownandu, seen('Module_Collectibles')]).toEqual([
      2,
      1,
      null,
    ]);
    expect(LoadingMgr.loadingComp!.node.active).toBe(false);
    ShowGetitemsView([{ id: PropId.金币, count: 5 }]);
    await wait(1);
    expect(overHall()).toEqual(['UI_FenBenGame']);

    // The mode ends through this event. The prefab is destroyed, and -1 marks that no dungeon is
    // running.
    EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back);
    expect([wheel.isValid, overHall(), GameGlobalVariable.fuBenId]).toEqual([false, [], -1]);
    expect(seen('Module_Collectibles')).not.toBeNull();
  });

  test('keeps the hall invisible until its unloaded images are back', async () => {
    installWheel(prefab('Wheel', {}));
    await openEntry({ chapter: 20 }, WHEEL_ROW);
    await press('openBtn');
    await wait(1.5);
    let arrive!: (isLoaded: boolean) => void;
    // Resolving this promise by hand lets the test look at the hall while its images are still on
    // their way: the page is already there, but has opacity 0.
    const arriving = new Promise<boolean>((resolve) => (arrive = resolve));
    useScreen({ preloadPage: () => arriving });
    onTestFinished(() => useScreen({ preloadPage: () => Promise.resolve(true) }));

    EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back);
    const opacity = () => seen('home_UI_Hall')!.getComponent(Opacity)!.opacity;
    await wait(1);
    expect(opacity()).toBe(0);
    arrive(true);
    await wait(0.2);
    expect(opacity()).toBe(255);
  });

  const vouchers = () => PlayerDataMgr.GetPropById(PropId.免广卡);
  const usedUp = () => (HallMgr.hallDayResetData.fubencount[2] = 20);
  // Both must be gone before a voucher is asked for: the day's 20 runs for stamina, and the free
  // rewards.
  const nothingFree = () => {
    usedUp();
    useUpFreeVideos();
  };
  /** The runs counted today, the stamina, the vouchers and the free rewards taken. */
  const accounts = () => [
    HallMgr.getFubenCount(2),
    PlayerDataMgr.power,
    vouchers(),
    HallMgr.getFreeVideoCount(),
  ];

  // `paid` and `after` list the values of `accounts` in its order. Stamina goes from [0, 30, 0, 0]
  // to [1, 27, 0, 0] and back. The first two cases need no further step, since openBtn already
  // pays; the voucher takes a press of its own.
  test.each<[cost: string, save: HallSave, pay: () => Promise<unknown>, paid: number[], after: number[]]>([
    ['stamina', {}, async () => {}, [1, 27, 0, 0], [0, 30, 0, 0]],
    ['a free reward', { prepare: usedUp }, async () => {}, [21, 30, 0, 1], [20, 30, 0, 0]],
    [
      'a voucher',
      {
        items: { [PropId.免广卡]: 1 },
        prepare: nothingFree,
      },
      () => press('voucherBtn'),
      [21, 30, 0, FREE_PER_DAY],
      [20, 30, 1, FREE_PER_DAY],
    ],
  ])('returns %s, the run and the hall if the mode fails to load', async (_, save, pay, paid, after) => {
    installWheel(null);
    await openEntry({ chapter: 20, ...save }, WHEEL_ROW);
    await press('openBtn');
    await pay();
    // This has to be read before the wait below, in which the failed load is reported and
    // everything is returned.
    expect(accounts()).toEqual(paid);
    await wait(1.1);
    expect([toasts.join(), overHall(), ...accounts()]).toEqual([DOWNLOAD_FAILED, [], ...after]);
    expect(LoadingMgr.loadingComp!.node.active).toBe(false);
    await expectSaveEqualsMemory();
  });

  test.each([
    [0, '剩余挑战次数:0', true],
    [2, '剩余挑战次数:2', false],
  ])('counts %i vouchers as runs once nothing is free', async (count, runs, grey) => {
    await openEntry({ chapter: 20, items: { [PropId.免广卡]: count }, prepare: nothingFree }, WHEEL_ROW);
    expect([texts(seen('home_UI_ModulePop')!), isGrey('openBtn')]).toEqual([
      expect.arrayContaining([runs]),
      grey,
    ]);
  });

  test('returns a watched video as a voucher, also if the game was closed while the mode was loading', async () => {
    // A promise that never settles keeps the mode loading until the reload.
    vi.spyOn(UI_FenBenGame.prototype, '_loadRes').mockReturnValue(new Promise(() => {}));
    await openEntry({ chapter: 20, prepare: usedUp }, WHEEL_ROW);
    const endVideo = slowVideos();
    await press('openBtn');
    await endVideo('watched');
    await wait(0.6);
    expect([overHall(), ...accounts()]).toEqual([['UI_FenBenGame'], 21, 30, 0, 0]);
    // The reload takes back the counted run, and the watched video, which can't be returned as
    // such, becomes a voucher. The second reload shows that this happens once.
    await reload();
    expect(accounts()).toEqual([20, 30, 1, 0]);
    await reload();
    expect(vouchers()).toBe(1);
  });

  test('unlocks a weapon when a sweep completes its shards', async () => {
    installWheel(null);
    // Difficulty 2 is reached, so difficulty 1 can be swept; the sweep adds the third shard to the
    // two owned, and the unlock spends all three.
    const prepare = () => HallMgr.setFubenNandU(2, 2);
    await openEntry({ chapter: 20, items: { [WHEEL_WEAPON]: 2 }, prepare }, WHEEL_ROW);
    await press('saoDangBtn');
    expect([gold(), read('saoDangCountLabel')]).toEqual([1000, '今日剩1次']);
    await tapBackdrop();
    expect(overHall()).toEqual(['UI_ModulePop', 'UI_UnLockView']);
    expect([
      PlayerDataMgr.GetEquipDataById(WHEEL_WEAPON).isUnLock,
      PlayerDataMgr.GetPropById(WHEEL_WEAPON),
    ]).toEqual([true, 0]);
  });
});
