/*
 * Plays battles from loading to leaving and checks the status, the popups and the chains at each
 * turn: start, pause, defeat, revive, victory, restart. Popups are recorded rather than played, so
 * the tests close them and send the resulting events themselves. Most tests begin with an opened
 * battle; those about loading clear the stage and open the screen by hand, to look at it before it
 * is ready. A watch runs around every test and must end without problems.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { findPicture, frames, http, step } from '@/engine';
import { DingYueTypeId, PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameConfig, type AppConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { Excel } from '@/excel';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIManager } from '@/ui/UIManager';
import type { DragonView } from '@/battle/chains/DragonView';
import { GameResultType, GameStatus } from '@/battle/Const_Game';
import { loadPaths } from '@/battle/levelPaths';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { Logic_Game } from '@/battle/Logic_Game';
import { weaponFace, wordFace } from '@/battle/ui/pop/faces';
import { clearStage } from '../../tools/battle/stage';
import { Watch } from '../../tools/battle/Watch';
import { until, wait } from '../time';
import { battleScreen, openBattle, Popups } from './screen';

const TWO_CHAINS = 4;

let watch: Watch;
beforeEach(() => void (watch = new Watch()));
afterEach(() => {
  watch.stop();
  vi.restoreAllMocks();
  expect([...watch.problems]).toEqual([]);
});

const isPlaying = () => Logic_Game.status === GameStatus.playing;
const places = (chains: DragonView[]) => chains.map(({ nowHead }) => nowHead!.position);
/**
 * Destroys a chain without any shot, by cleaning each of its segments in turn.
 */
const slay = (chain: DragonView) => chain.fenduanObject.forEach((segment) => segment.cleanFenDuan());

/** Revives the player as the revive popup would. */
function revive(popups: Popups): void {
  Logic_Game.reviveCount--;
  popups.last!.closeBack();
  EventMgr.dispatchEvent(EVENT_TYPE.Game_Result, GameResultType.revive);
}

/** Lets the chains run until a head has arrived. */
async function overrun(chains: DragonView[], popups: Popups): Promise<void> {
  for (const chain of chains) chain.kuaiSpeed = 4;
  // Counted before the wait, since popups of earlier defeats stay in the list and would otherwise
  // end it at once.
  const before = popups.opened.length;
  await until(() => popups.opened.length > before);
}

describe('the start of a battle', () => {
  test('the overlay stays and nothing moves until the first weapon has loaded', async () => {
    await clearStage();
    ports.screens = new Popups();
    Logic_Game.choose({ levelId: 1 });
    const hide = vi.spyOn(LoadingMgr, 'hide');
    // The function is kept before the spy replaces it. Calling ResLoader.preload from within the
    // mock would call the mock again without end.
    const { preload } = ResLoader;
    let arrive = () => {};
    // The promise runs its callback immediately, so arrive already holds the real resolve when the
    // mock is installed. Until it is called, any preload that includes bullet_aixin hangs, and all
    // others go through.
    const slowly = new Promise<void>((resolve) => (arrive = resolve));
    vi.spyOn(ResLoader, 'preload').mockImplementation(async (bundle, paths, options) => {
      if (String(paths).includes('bullet_aixin')) await slowly;
      return preload.call(ResLoader, bundle, paths, options);
    });
    // Not awaited, so that the test can look at the status while the weapon is held back.
    void UIManager.open('game', 'UI_Game');
    await wait(3);
    expect([Logic_Game.status, hide.mock.calls.length]).toEqual([GameStatus.waiting, 0]);
    arrive();
    await until(isPlaying, 1);
    expect(hide).toHaveBeenCalledOnce();
    expect(NodePoolMgr.has('bullet_aixin')).toBe(true);
    // The other equipped weapons are preloaded before a chest can offer them.
    await until(() => NodePoolMgr.has('bullet_kedou'), 8);
  });

  test('the icons of the first choices are prefetched, and stay loaded until the battle is left', async () => {
    await openBattle(1, { weapons: [1] });
    const icons = [wordFace(Logic_BuffControl.getMyAllWords(1)[0]), weaponFace(Excel.dragonskill(9)!)];
    // A picture counts as kept while its page has holders, so the test sees both the prefetch and
    // the release without drawing an icon.
    const areKept = () => icons.map(({ icon }) => Boolean(findPicture(icon)!.page.holders));
    await wait(7);
    expect(areKept()).toEqual([true, true]);
    await clearStage();
    expect(areKept()).toEqual([false, false]);
  });

  test('the hint is shown in the first battle only', async () => {
    const { screen } = await openBattle(1, { hint: true });
    await until(() => screen.node.getChildByName('FirstGuideNode'), 1);
    Logic_Game.backHome(true);
    await wait(2);
    expect(battleScreen()!.node.getChildByName('FirstGuideNode')).toBeFalsy();
  });

  test('aiming all round is explained until the player has destroyed a segment that way', async () => {
    const { chains } = await openBattle(3);
    HallMgr.addLevel(3);
    const isExplained = () => Boolean(battleScreen()!.node.getChildByName('AimGuideNode'));
    await until(isExplained, 1);
    chains[0].fenduanObject[0].cleanFenDuan();
    Logic_Game.backHome(true);
    await wait(2);
    // A missing guide proves nothing on a screen that is still loading, hence the check of isReady
    // beside it.
    expect([battleScreen()!.isReady, isExplained()]).toEqual([true, false]);
  });

  test.each([
    ['a hard level', 1, { difficulty: 1 }, 'UI_GameWord', { boxtype: 99 }],
    ['the coin dungeon', 1, { coins: true }, 'UI_GameWeapon', {}],
  ])('%s begins with a choice', async (_, level, options, popup, data) => {
    const { popups } = await openBattle(level, options);
    await wait(1.1);
    expect([popups.opened, popups.last!.data, Logic_Game.status]).toEqual([[popup], data, GameStatus.pause]);
  });

  test('side games requested by the host pause the battle until they close', async () => {
    GameGlobalVariable.isNeedOpenFuWanFa = true;
    ports.showSideGames = vi.fn();
    await openBattle(1);
    // The flag is global and would pause the battles of later tests as well. It is needed only
    // while the battle opens.
    GameGlobalVariable.isNeedOpenFuWanFa = false;
    await wait(3.1);
    expect(Logic_Game.status).toBe(GameStatus.pause);
    expect(ports.showSideGames).toHaveBeenCalledOnce();
    ports.showSideGames = null;
    EventMgr.dispatchEvent(EVENT_TYPE.GameSetStatus, GameStatus.playing);
    expect(isPlaying()).toBe(true);
  });

  // Level 999 has no row, and level 2 gets no paths because the mock returns null. Both must end
  // with the same message, in the hall, with no battle screen left.
  test.each([
    ['row', 999],
    ['paths', 2],
  ])('a level without its %s shows an error and returns to the hall', async (_, level) => {
    await clearStage();
    const popups = (ports.screens = new Popups());
    const toast = vi.spyOn(ports, 'toast');
    vi.spyOn(Logic_Game, 'getLevelPathData').mockResolvedValue(null);
    Logic_Game.choose({ levelId: level });
    void UIManager.open('game', 'UI_Game');
    await wait(1.5);
    expect([toast.mock.calls, popups.opened, battleScreen()]).toEqual([
      [['关卡路径json数据加载失败']],
      ['UI_Hall'],
      null,
    ]);
  });

  // Two equal points make a path without length, and a coordinate given as text is no number.
  // Either one must make the whole file count as absent, so the result is null.
  test.each([
    [
      'a path',
      {
        1: [
          { x: 0, y: 0 },
          { x: 0, y: 200 },
        ],
      },
      true,
    ],
    [
      'too short a path',
      {
        1: [
          { x: 0, y: 0 },
          { x: 0, y: 0 },
        ],
      },
      false,
    ],
    [
      'no numbers',
      {
        1: [
          { x: 0, y: 0 },
          { x: 'far', y: 200 },
        ],
      },
      false,
    ],
  ])('a file missing from the bundles is fetched from the remote resources: %s', async (_, json, isTaken) => {
    await clearStage();
    GameConfig.appConfig = { RemoteUrl: 'https://files.example/' } as AppConfig;
    const bytes = new TextEncoder().encode(JSON.stringify(json));
    const send = vi.spyOn(http, 'send').mockResolvedValue({ ok: true, bytes } as never);
    const loading = loadPaths(1234);
    await wait(0.1);
    // By now the request has its address, so the shared setting can go before the expectations,
    // where a failure would leave it behind.
    GameConfig.appConfig = null;
    expect(await loading).toEqual(isTaken ? [json[1]] : null);
    expect(send.mock.calls[0][0].url).toMatch(
      /^https:\/\/files.example\/map\/pathConfig\/level1234.json\?\d+$/,
    );
    // Drops what the watch has collected here, which would otherwise fail the check after the
    // test.
    watch.problems.clear();
  });
});

describe('a defeat', () => {
  test('can be revived three times, and each revive knocks the chain back', async () => {
    const { popups, chains } = await openBattle(1);
    for (let i = 0; i < 3; i++) {
      await overrun(chains, popups);
      expect([popups.opened.at(-1), Logic_Game.status]).toEqual(['UI_GameRevive', GameStatus.pause]);
      revive(popups);
      // The way back to playing takes 55 updates and one second, about 1.92 s in all, with a
      // tolerance of 0.05 s.
      expect(await until(isPlaying)).toBeCloseTo(55 / 60 + 1, 1);
      expect(chains[0].head!.moveIndex).toBeLessThan(25);
    }
    // The three revives are used up, so the fourth arrival ends the battle. The result popup then
    // carries the code for a loss.
    await overrun(chains, popups);
    expect([popups.opened.length, popups.last!.data]).toMatchObject([4, { code: GameResultType.fail }]);
  });

  test('ignores the buttons of the HUD while the nurse falls', async () => {
    const { screen, popups, chains } = await openBattle(1);
    // Before the start the status isn't playing either, so without this line the wait for the fall
    // would end at once.
    await until(isPlaying);
    chains[0].kuaiSpeed = 4;
    await until(() => !isPlaying());
    const { pauseBtn, yuLanBtnNode } = screen.auto_ui;
    for (const button of [pauseBtn, yuLanBtnNode]) screen._clickListener(button);
    await until(() => popups.last);
    revive(popups);
    await until(isPlaying, 5);
    expect(popups.opened).toEqual(['UI_GameRevive']);
  });

  test('costs one revive, even when the head waits at the goal for the rest of its chain', async () => {
    const { popups, chains } = await openBattle(1);
    await overrun(chains, popups);
    // Opens a gap in the chain while the popup is still up. If the head's wait at the goal counted
    // as another arrival, the list would hold a second popup.
    chains[0].fenduanObject[5].cleanFenDuan();
    revive(popups);
    await until(isPlaying, 5);
    expect(popups.opened).toEqual(['UI_GameRevive']);
  });

  test.each([0, 0.3, 1.2])('a chain that dies %d s into the retreat does not block it', async (seconds) => {
    const { popups, chains } = await openBattle(TWO_CHAINS);
    await overrun(chains, popups);
    revive(popups);
    await wait(seconds);
    slay(chains[0]);
    await until(isPlaying, 3);
    expect(popups.opened).toEqual(['UI_GameRevive']);
  });

  test('stays a defeat even if a last bullet kills the chain', async () => {
    const { popups, chains, screen } = await openBattle(1);
    // With no revive left, the arrival leads straight to the result.
    Logic_Game.reviveCount = 0;
    await overrun(chains, popups);
    slay(chains[0]);
    screen.OnGameOver_Win();
    popups.last!.closeBack();
    // UI_GameWin is the result popup for losses as well as wins, told apart by the code in its
    // data. One entry therefore means that the late kill opened no second result.
    expect([popups.opened, Logic_Game.IsOnGameOver_Win]).toEqual([['UI_GameWin'], false]);
  });
});

test('the battle is won when the last of its chains has died', async () => {
  const { popups, chains, screen } = await openBattle(TWO_CHAINS);
  await wait(5);
  slay(chains[0]);
  // Killing a chain can open popups that pause the battle. They are closed one after another until
  // it goes on, which has to happen before the second chain is killed.
  while (!isPlaying()) popups.last!.closeBack();
  expect(popups.opened).not.toContain('UI_GameWin');
  expect(screen.auto_ui.progress.progress).toBe(0.5);
  slay(chains[1]);
  while (popups.opened.at(-1) !== 'UI_GameWin') popups.last!.closeBack();
  await wait(1);
  expect([popups.last!.data, Logic_Game.status]).toMatchObject([
    { code: GameResultType.win },
    GameStatus.pause,
  ]);
  expect(screen.auto_ui.jindu.string).toContain('100%');
});

// The number is the time before the pause, and null stands for a pause during a retreat. Since 0
// is falsy too, the branch below compares with null, while the choice of weapons treats both alike
// and equips none.
test.each([
  ['before the chains move', 0, GameStatus.playing],
  ['in the fight', 2, GameStatus.playing],
  ['in a retreat', null, GameStatus.fuhuo],
])('nothing moves under a pause %s', async (_, seconds, goesOnWith) => {
  const { popups, chains, screen } = await openBattle(1, { weapons: seconds ? [1] : [] });
  if (seconds === null) {
    await overrun(chains, popups);
    revive(popups);
  } else await wait(seconds);
  screen.popups.addOpenPause();
  const before = places(chains);
  await wait(3);
  expect([places(chains), Logic_Game.status]).toEqual([before, GameStatus.pause]);
  popups.last!.closeBack();
  // Closing the pause must bring back the status it interrupted. A retreat goes on as a retreat
  // and doesn't turn into play.
  expect(Logic_Game.status).toBe(goesOnWith);
  await step();
  expect(places(chains)).not.toEqual(before);
});

test('coins are credited at once, and displayed as they land', async () => {
  const { popups, chains, screen } = await openBattle(1, { coins: true });
  await wait(1.1);
  popups.last!.closeBack();
  await wait(8);
  chains[0].fenduanObject[0].cleanFenDuan();
  await wait(0.5);
  // 20 for the segment, plus its share of the dungeon's 1000.
  expect([Logic_Game.havecoint, screen.huobiNode.coinCount.string]).toEqual([34, '0']);
  // Half a second after the kill the account holds 34 but the counter still shows 0. One second
  // later both agree, so the display lags behind and the credit does not.
  await wait(1);
  expect([Logic_Game.havecoint, screen.huobiNode.coinCount.string]).toEqual([34, '34']);
});

test('after ten seconds of slow frames the drawing rate halves until the battle is left', async () => {
  await openBattle(1);
  await until(isPlaying);
  // Sets the duration of a frame, 1 / 20 = 0.05 s for the slow ones, lets the battle run on and
  // returns the resulting rate.
  const draw = async (seconds: number, perSecond: number) => {
    frames.time = 1 / perSecond;
    await wait(seconds);
    return frames.rate;
  };
  await draw(9.9, 20);
  // A tenth of a second of fast frames starts the count again. The 9.9 slow seconds on either side
  // make 19.8 in total, yet the rate only drops once the second stretch passes ten.
  await draw(0.1, 60);
  expect(await draw(9.9, 20)).toBeGreaterThan(30);
  expect(await draw(0.2, 20)).toBe(30);
  Logic_Game.backHome();
  expect(await draw(0, 60)).toBe(59);
});

describe('leaving', () => {
  test('a restart opens the same level on a fresh screen', async () => {
    const { screen, popups } = await openBattle(TWO_CHAINS, { weapons: [1, 13], perks: 'all', power: 0.01 });
    await wait(8);
    // Set to a value other than 3, so that the 3 expected below shows that the restart resets it.
    Logic_Game.reviveCount = 1;
    Logic_Game.backHome(true);
    await until(isPlaying, 2);
    expect(screen.isValid).toBe(false);
    expect(Logic_Game).toMatchObject({ levelId: TWO_CHAINS, reviveCount: 3, game: battleScreen() });
    expect(Logic_Game.dragonView.map(({ head }) => head!.moveIndex)).toEqual([1, 1]);
    await wait(3);
    expect(popups.opened).toEqual([]);
  });

  test('at any point during loading leaves nothing behind', async () => {
    // Each round leaves one update later than the last, starting at 0, and the loop ends with the
    // first round in which the screen was ready. This covers every update of the loading, however
    // long it takes.
    for (let updates = 0, wasReady = false; !wasReady; updates++) {
      await clearStage();
      const popups = (ports.screens = new Popups());
      Logic_Game.choose({ levelId: TWO_CHAINS });
      void UIManager.open('game', 'UI_Game');
      await until(battleScreen);
      await wait(updates / 60);
      // Read before the screen closes, because it decides whether this was the last round.
      wasReady = battleScreen()!.isReady;
      battleScreen()!.CloseView();
      await wait(1.5);
      expect([Logic_Game.status, Logic_Game.dragonView, popups.opened], `${updates}`).toEqual([
        GameStatus.over,
        [],
        ['UI_Hall'],
      ]);
    }
  });

  test("with low stamina offers the host's reminder, once a day", async () => {
    await openBattle(1);
    const SendFeedGame = vi.spyOn(PlatformMgr, 'SendFeedGame');
    Logic_Game.backHome();
    expect(SendFeedGame).not.toHaveBeenCalled();
    // Only stamina is reported as 10, and every other item as 0. The departure before this line
    // must send nothing, and the two after it together exactly one reminder.
    vi.spyOn(PlayerDataMgr, 'GetPropById').mockImplementation((id) => (id === PropId.体力 ? 10 : 0));
    Logic_Game.backHome();
    HallMgr.hallDayResetData.feedLastSendTime = 0;
    Logic_Game.backHome();
    expect(SendFeedGame).toHaveBeenCalledOnce();
    // The third argument is a callback, and the subscription is expected in the saved data once it
    // has been called.
    SendFeedGame.mock.calls[0][2]?.();
    expect(HallMgr.hallData.dingYueIds).toEqual([DingYueTypeId.体力]);
  });
});
