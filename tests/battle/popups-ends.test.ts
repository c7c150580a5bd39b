/*
 * Checks what a battle leaves behind when it is won, lost, paused or quit. The reward and record
 * tests need no screen: they choose a level, fake the share cleared, and call settle from results,
 * which pays out and updates the records. The others end or pause a real battle through overGame,
 * OnGameOver_Win or the pause button, and follow the popups to the next screen. Videos that end
 * late, repeated taps and screens that fail to load must neither pay twice nor lose a reward, so
 * gold is compared with its amount before the battle, often in storage rather than in memory.
 */
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { clock, Slider, storage, Toggle, touches } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { UIManager } from '@/ui/UIManager';
import { GameResultType, GameStatus } from '@/battle/Const_Game';
import { Logic_Game, type BattleChoice } from '@/battle/Logic_Game';
import { isFeedDue, restartCost, settle } from '@/battle/results';
import { read, seen } from '../eyes';
import { Finger, tap } from '../finger';
import { until, wait } from '../time';
import { loadGame, newPlayer, openBattle, popups, press, slowVideos, toasts } from './popupStage';

beforeAll(loadGame);
beforeEach(newPlayer);

const gold = () => PlayerDataMgr.GetPropById(PropId.金币);
/**
 * Reads the stored save instead of memory, which proves that a reward would survive closing the
 * game. It fails if nothing has been saved yet; a save without gold counts as 0.
 */
const savedGold = (): number =>
  JSON.parse(storage.get('playerData-release-global')!).propMap[PropId.金币] ?? 0;
const opens = (key: string) => until(() => popups().includes(key));

/** Sets up a headless level with the given share cleared. */
function fought(share: number, choice: Partial<BattleChoice> = {}): void {
  // The level must be chosen first, because clear looks up the chains of the current one.
  Logic_Game.choose({ levelId: 1, ...choice });
  Logic_Game.IsOnGameOver_Win = false;
  clear(share);
}

function clear(share: number): void {
  const chains = Logic_Game.getLevelData(Logic_Game.levelId)!.dragonId.map((id) => Excel.dragoninfo(id)!);
  // A chain counts allbody / cutbody segments, so 300 and 10 make 30. The mocked progress is a
  // number of segments, not a share: half of such a level returns 15. The mock lasts until
  // newPlayer restores it.
  const segments = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
  vi.spyOn(Logic_Game, 'GetLevelCurrPro').mockReturnValue(share * segments);
}

describe('the reward', () => {
  // Level 1 lists 100 gold, 5 green and 2 blue shards.
  test.each([
    ['half of the level', 0.5, 0, 0, 50, 3 + 1],
    ['no more than all of it', 1.2, 0, 0, 100, 5 + 2],
    ['no shards for less than one', 0.19, 0, 0, 19, 0],
    ['a tenth more for a bonus of the role', 1, 0.1, 0, 110, 6 + 2],
    ['the lifetime card on top', 0.5, 0.1, 30, 70, 4 + 1],
  ])('%s', (_, share, role, card, coins, shards) => {
    // Shards are rounded, but only from one upwards: half of five green ones is 2.5 and pays 3,
    // while 0.19 of them is 0.95 and pays none.
    fought(share);
    // The role's bonus is a fraction and the card's a percentage, and they are added, not
    // multiplied: 50 × (1 + 0.1 + 0.3) = 70 gold. Green shards come to 2.5 × 1.4 = 3.5, paid as 4,
    // and blue ones to 1.4, paid as 1.
    HallMgr.playerBaseAttribute!.rewardScale = role;
    HallMgr.vipAttribute.gameRewardScale = card;
    const before = gold();
    const reward = settle(false);
    const weapons = reward.filter(({ id }) => Excel.dragonskill(id));
    expect([gold() - before, weapons.reduce((sum, { count }) => sum + count, 0)]).toEqual([coins, shards]);
    // Gold comes last in the list, which the tests below rely on when they read at(-1).
    expect(reward.at(-1)).toEqual({ id: PropId.金币, count: coins });
  });

  test("depends on the battle's difficulty", () => {
    fought(1, { levelNanDu: 2 });
    expect(settle(true).at(-1)!.count).toBe(Excel.dragonlevel(1)!.levelaward3[0][1]);
  });

  test.each([true, false])(
    'of the coin dungeon is its coins, and no main level changes; won: %s',
    (isWin) => {
      fought(1, { isCoinDungeon: true, levelId: 2 });
      Logic_Game.havecoint = 345;
      // The 345 coins collected are added to the 100 that the level itself pays.
      expect(settle(isWin)).toEqual([{ id: PropId.金币, count: 445 }]);
      expect(HallMgr.getFubenNandu(1)).toBe(isWin ? 3 : 1);
      const { levelFirst, levelNanDu } = HallMgr.hallData;
      expect([HallMgr.getMaxLevel()!.levelId, levelFirst, levelNanDu]).toEqual([1, {}, {}]);
    },
  );
});

describe('the records', () => {
  test('a win unlocks the next level and difficulty, and first wins and first losses are reported as such', () => {
    const won = vi.spyOn(TdanalyticsMgr, 'track_stage_suc');
    fought(1);
    // The whole level is cleared, yet a loss must not unlock anything; only the argument decides.
    settle(false);
    expect([HallMgr.getMaxLevel()!.levelId, HallMgr.GetLevelNanDuData(1).finish]).toEqual([1, 0]);
    settle(true);
    // The repeated win counts for the task, but it is no longer a first win and unlocks nothing
    // more.
    settle(true);
    expect([HallMgr.getMaxLevel()!.levelId, HallMgr.GetLevelNanDuData(1).finish]).toEqual([2, 1]);
    expect(won.mock.calls.map(([{ is_first, card_list }]) => [is_first, card_list.length])).toEqual([
      [true, 8],
      [false, 8],
    ]);
    expect(HallMgr.GetTaskDataByType(TaskType.通过简单关卡, false)).toBe(2);
    expect(Object.keys(PlayerDataMgr.globalData.equipSaveData).filter((id) => +id <= 0)).toEqual([]);
  });

  test('the weapon guide starts after any battle, the role guide after winning level 2', () => {
    const guides = () => [
      PlayerDataMgr.globalData.guideMap.upEquipLevel,
      PlayerDataMgr.globalData.guideMap.upPlayerLevel,
    ];
    fought(0, { levelId: 2 });
    settle(false);
    // A second battle must leave the weapon guide at 1 instead of advancing it.
    settle(false);
    expect(guides()).toEqual([1, undefined]);
    settle(true);
    expect(guides()).toEqual([1, 1]);
  });

  test('the feed is offered on every fourth win, however many came before level 3', () => {
    const host = (['isDyGame', 'HaveFeedGame'] as const).map((name) =>
      vi.spyOn(PlatformMgr, name).mockReturnValue(true),
    );
    onTestFinished(() => host.forEach((spy) => spy.mockRestore()));
    expect([isFeedDue(), isFeedDue()]).toEqual([false, false]);
    HallMgr.addLevel(3);
    // Each call counts as a win. The two calls before level 3 don't shift the rhythm: the first
    // one after it is due, then three are not, then the fifth is.
    expect(Array.from({ length: 5 }, isFeedDue)).toEqual([true, false, false, false, true]);
  });
});

describe('the result', () => {
  test('is saved before it is shown, and can be doubled and closed only once', async () => {
    const endVideo = slowVideos();
    const backHome = vi.spyOn(Logic_Game, 'backHome');
    const before = gold();
    (await openBattle()).OnGameOver_Win();
    await opens('UI_GameWin');
    // The 100 gold is in storage as soon as the screen is listed, before anything is tapped.
    expect(savedGold() - before).toBe(100);
    await press('playerAwardBtn');
    // The video is still playing, so this tap must not leave the screen; otherwise the doubled
    // amount couldn't be shown on it.
    await press('backBtn');
    await endVideo('watched');
    expect([savedGold() - before, read('countLabel'), seen('playerAwardBtn')]).toEqual([200, 'x200', null]);
    await press('backBtn');
    // Calls the handler again while the screen is already leaving; backHome must still run only
    // once.
    UIManager.getViewByName('game', 'UI_GameWin')!.backGame();
    await opens('UI_Hall');
    expect([gold() - before, backHome.mock.calls.length, popups()]).toEqual([200, 1, ['UI_Hall']]);
  });

  test('takes priority over queued choices, and is credited while one is still open', async () => {
    const battle = await openBattle();
    const before = gold();
    battle.addOpenGameWord();
    battle.addOpenGameWord();
    battle.OnGameOver_Win();
    await opens('UI_GameWord');
    // The win is paid while the choice still covers the result. After that choice the result
    // opens, and the second queued one is dropped.
    expect(savedGold() - before).toBe(100);
    await press('slot1');
    await wait(0.7);
    expect([popups(), gold() - before]).toEqual([['UI_GameWin'], 100]);
  });

  test('of the coin dungeon includes the coins still in flight', async () => {
    const battle = await openBattle({ isCoinDungeon: true });
    await press('allBtn');
    await until(() => Logic_Game.status === GameStatus.playing);
    const before = gold();
    battle.flyCoin({ x: 100, y: 300 }, 400);
    // Follows in the same update as the coins, so none of the 400 has landed yet.
    battle.OnGameOver_Win();
    await opens('UI_GameWin');
    expect(gold() - before).toBeGreaterThanOrEqual(400 + 100);
  });

  test('without rewards offers no doubling', async () => {
    const battle = await openBattle();
    // With no revive left, the defeat leads straight to the result. Nothing has been cleared, so
    // there is nothing to double.
    Logic_Game.reviveCount = 0;
    battle.overGame(GameResultType.fail);
    await opens('UI_GameWin');
    expect(['failSpine', 'nothing', 'winSpine', 'playerAwardBtn'].filter((name) => seen(name))).toEqual([
      'failSpine',
      'nothing',
    ]);
  });
});

describe('a revive', () => {
  test.each([
    ['three times for a video', { showRewardedVideo: async () => 'watched' as const }, [3, 2, 1]],
    ['once without an ad provider', null, [1]],
  ])('is offered %s, and the next defeat is the end', async (_, provider, offers) => {
    const battle = await openBattle();
    ADMgr.provider = provider;
    clear(1 / 3);
    // Each round is a defeat, an offer showing how many revives are left, and a return to play.
    // The defeat after the loop finds none left and must lead to the result.
    for (const left of offers) {
      battle.overGame(GameResultType.fail);
      await opens('UI_GameRevive');
      expect([read('lastCountLabel'), read('progressLabel')]).toEqual([`剩余次数x${left}`, '进度:33%']);
      expect(read('lastBoShuLabel')).toContain('67%');
      clock.advance(3000);
      await press('ReviveBtn');
      expect([popups(), Logic_Game.status]).toEqual([[], GameStatus.fuhuo]);
      await until(() => Logic_Game.status === GameStatus.playing);
    }
    battle.overGame(GameResultType.fail);
    await opens('UI_GameWin');
  });

  test("can't be declined while its video plays; declining afterwards ends the battle at once", async () => {
    const endVideo = slowVideos();
    const battle = await openBattle();
    battle.overGame(GameResultType.fail);
    battle.addOpenGameWord();
    await opens('UI_GameRevive');
    await press('ReviveBtn');
    // Ignored because the video is playing. An unavailable video then costs no revive, so all
    // three remain.
    await press('giveUpBtn');
    await endVideo('unavailable');
    expect([popups(), Logic_Game.reviveCount, toasts]).toEqual([
      ['UI_GameRevive'],
      3,
      ['视频未拉取到，请稍后再试'],
    ]);
    // Declining sets the remaining revives to 0 and opens the result, not the choice that was
    // queued above.
    await press('giveUpBtn');
    await wait(0.3);
    expect([popups(), Logic_Game.reviveCount, Logic_Game.status]).toEqual([
      ['UI_GameWin'],
      0,
      GameStatus.pause,
    ]);
  });
});

test.each([
  ['doubles the result', GameResultType.win, ['UI_GameWin', 'playerAwardBtn', 'backBtn', 'UI_Hall'], 200, 0],
  [
    'turns a revive into a voucher',
    GameResultType.fail,
    ['UI_GameRevive', 'ReviveBtn', 'giveUpBtn', 'UI_GameWin'],
    0,
    1,
  ],
] as const)(
  'a video that is reported after the player has left %s',
  async (_, code, steps, earned, vouchers) => {
    // A row names the popup, the button that starts the video, the button that leaves, and the
    // screen that follows. The late reward goes where it still has a use: a finished win is
    // doubled from 100 to 200, but a lost battle can't be revived, so its video becomes a voucher.
    const [offer, watch, leave, next] = steps;
    const endVideo = slowVideos();
    const before = gold();
    const battle = await openBattle();
    if (code === GameResultType.win) battle.OnGameOver_Win();
    else battle.overGame(code);
    await opens(offer);
    await press(watch);
    endVideo.comeBack();
    await press(leave);
    await opens(next);
    await endVideo('watched');
    expect([savedGold() - before, PlayerDataMgr.GetPropById(PropId.免广卡), popups()]).toEqual([
      earned,
      vouchers,
      [next],
    ]);
  },
);

test('a quick tap after a video that was never reported reaches the popup', async () => {
  const endVideo = slowVideos();
  (await openBattle()).overGame(GameResultType.fail);
  await opens('UI_GameRevive');
  await press('ReviveBtn');
  // The video's promise stays pending here, so the popup must unlock because the game is shown
  // again, not because a result arrives.
  endVideo.comeBack();
  await wait(0.5);
  const { x, y } = seen('giveUpBtn')!.worldPosition;
  // Both arrive in the same update.
  touches.feed('start', 1, x, y);
  touches.feed('end', 1, x, y);
  await opens('UI_GameWin');
});

test('a result that a voucher has doubled turns a late video back into a voucher', async () => {
  const endVideo = slowVideos();
  const before = gold();
  (await openBattle()).OnGameOver_Win();
  await opens('UI_GameWin');
  await press('playerAwardBtn');
  endVideo.comeBack();
  PlayerDataMgr.AddPropById(PropId.免广卡, 1);
  clock.advance(3000);
  // The first video is still unreported, yet the button works again and now offers the voucher.
  // Using it doubles the gold to 200, so the late video must not add another 100 but gives the
  // voucher back.
  await press('playerAwardBtn');
  await press('voucherBtn');
  const spent = PlayerDataMgr.GetPropById(PropId.免广卡);
  await endVideo('watched');
  expect([savedGold() - before, spent, PlayerDataMgr.GetPropById(PropId.免广卡)]).toEqual([200, 0, 1]);
});

describe('the pause', () => {
  async function pause() {
    const battle = await openBattle();
    await press('pauseBtn');
    await opens('UI_GamePause');
    return battle;
  }

  test("doesn't wait for the banner", async () => {
    Logic_Game.choose({ levelId: 1 });
    // openBattle isn't used here because it waits until the banner has gone, and this test needs
    // to tap beneath it.
    void UIManager.open('game', 'UI_Game');
    await opens('UI_BossComming');
    await tap(seen('pauseBtn')!);
    await wait(0.1);
    expect(popups()).toEqual(['UI_GamePause']);
    await press('continueBtn');
    expect([popups(), Logic_Game.status]).toEqual([[], GameStatus.playing]);
  });

  test('follows the browser\'s "back" also while the steering hint lies over its button', async () => {
    const pauseOnBack = vi.spyOn(ports, 'pauseOnBack');
    // newPlayer marks the steering hint as done; 0 brings it back.
    PlayerDataMgr.globalData.guideMap.gamePlay = 0;
    await openBattle();
    expect(seen('FirstGuideNode')).not.toBeNull();
    // Calls the handler registered last, as the browser's "back" would, without touching the
    // covered button.
    pauseOnBack.mock.lastCall![0]!();
    await wait(0.2);
    expect([popups(), seen('FirstGuideNode')]).toEqual([['UI_GamePause'], null]);
  });

  test.each(['continueBtn', 'closeBtn'])('ends by %s, and a queued choice opens first', async (name) => {
    (await pause()).addOpenGameWord();
    await press(name);
    await wait(0.3);
    expect([popups(), Logic_Game.status]).toEqual([['UI_GameWord'], GameStatus.pause]);
  });

  test('charges stamina once for a restart, and refuses without enough', async () => {
    const first = await pause();
    const { needtili } = Excel.dragonlevel(1)!;
    PlayerDataMgr.globalData.propMap[PropId.体力] = needtili - 1;
    await press('restartBtn');
    await wait(0.5);
    expect([toasts, popups(), read('tiliNum')]).toEqual([['体力不足'], ['UI_GamePause'], `x${needtili}`]);
    // Stamina was one short, so this makes it 2 × needtili. One restart leaves needtili, which the
    // last check expects; a second charge would leave 0.
    PlayerDataMgr.AddPower(needtili + 1);
    await press('restartBtn');
    const menu = UIManager.getViewByName('game', 'UI_GamePause')!;
    // Both clicks reach the menu directly after the restart was accepted, and must neither charge
    // again nor resume the old battle.
    for (const button of [menu.auto_ui.restartBtn, menu.auto_ui.continueBtn]) menu._clickListener(button);
    // The old battle may still report playing, so its node must be gone before the status can be
    // taken as that of the new one.
    await until(() => !first.isValid && Logic_Game.status === GameStatus.playing);
    expect(PlayerDataMgr.power).toBe(needtili);
  });

  test('charges as much in the coin dungeon as in the main level with its number', () => {
    Logic_Game.choose({ levelId: 3, isCoinDungeon: true });
    expect(restartCost()).toBe(5);
  });

  test('quits without a reward', async () => {
    const quit = vi.spyOn(TdanalyticsMgr, 'track_stage_quit');
    const before = gold();
    await pause();
    // A defeat at this point would pay 50 gold, so the unchanged amount shows that quitting pays
    // nothing.
    clear(0.5);
    await press('quitBtn');
    await opens('UI_Hall');
    expect([gold(), quit.mock.calls.length, popups()]).toEqual([before, 1, ['UI_Hall']]);
  });

  test('has switches that follow their volumes, and volumes that survive toggling', async () => {
    await pause();
    await press('swichMusicBtn');
    await press('swichZhenDongBtn');
    const slider = seen('soundSilder')!;
    // Dragging the slider to zero also switches the sound off, though its switch was never tapped.
    await (await new Finger().down(slider).then((finger) => finger.by(-300, 0))).up();
    expect(AudioMgr.setting).toMatchObject({
      effectVolume: 0,
      effectOn: false,
      musicOn: false,
      shakeOn: false,
    });
    expect(seen('swichSoundBtn')!.getComponent(Toggle)!.checked).toBe(false);
    // The music was switched off above, but its volume must be kept for when it is switched on
    // again; tapping the slider does that too.
    expect(seen('musicSilder')!.getComponent(Slider)!.progress).toBe(0.2);
    await tap(seen('musicSilder')!);
    expect([AudioMgr.musicOn, seen('swichMusicBtn')!.getComponent(Toggle)!.checked]).toEqual([true, true]);
  });
});

describe('a screen that fails to load', () => {
  // Only the next call returns null; later ones open screens as usual. It must be set up after
  // openBattle, which would otherwise use up the failure itself.
  const failOnce = () => vi.spyOn(UIManager, 'open').mockResolvedValueOnce(null);

  test('pause: the battle continues', async () => {
    await openBattle();
    failOnce();
    await press('pauseBtn');
    expect([popups(), Logic_Game.status]).toEqual([[], GameStatus.playing]);
  });

  test('revive: the battle is lost', async () => {
    const battle = await openBattle();
    failOnce();
    battle.overGame(GameResultType.fail);
    await wait(0.3);
    expect([popups(), Logic_Game.status]).toEqual([['UI_GameWin'], GameStatus.pause]);
  });

  test('result: the win and its reward are kept', async () => {
    const battle = await openBattle();
    const before = gold();
    failOnce();
    battle.OnGameOver_Win();
    await opens('UI_Hall');
    expect([savedGold() - before, HallMgr.getMaxLevel()!.levelId]).toEqual([100, 2]);
  });

  test('hall: loading is retried until it succeeds', async () => {
    await openBattle();
    // Adds a second failure, so the third attempt succeeds. Each failure shows one toast, hence
    // the two expected.
    failOnce().mockResolvedValueOnce(null);
    Logic_Game.backHome();
    await wait(7);
    expect([popups(), toasts.length]).toEqual([['UI_Hall'], 2]);
  });
});

test('regenerated stamina is credited in the hall', async () => {
  await openBattle();
  PlayerDataMgr.SubPower(PlayerDataMgr.power);
  // addPowerTime is in minutes per point, so two intervals pass and the empty stamina shows 2 of
  // 30 once the hall opens.
  clock.advance(2 * 60_000 * GameGlobalVariable.config.addPowerTime);
  Logic_Game.backHome();
  await opens('UI_Hall');
  expect(read('staminaLb')).toBe('2/30');
});
