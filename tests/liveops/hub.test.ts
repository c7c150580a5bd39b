/*
 * Runs the real hub around a stub game to check starting, replaying and leaving side games, and
 * what happens when loading fails. Before each test `_loadRes` is replaced, so the hub gets
 * `stubGame` without a download, and the stub writes its creation and destruction to `hooks`.
 * Replays and exits are triggered through global events, as a game does it. One test restores the
 * real loading to count nodes and listeners over many rounds.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Component, has, loadBundle, platform, prefab, world, type Node } from '@/engine';
import { DOWNLOAD_FAILED, Downloads } from '@/core/Downloads';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel } from '@/excel';
import { hubEntries } from '@/liveops/hub/sideGames';
import { UI_MoreGame } from '@/liveops/hub/UI_MoreGame';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { ShowGetitemsView } from '@/ui/showReward';
import { UIManager } from '@/ui/UIManager';
import { seen } from '../eyes';
import { tap } from '../finger';
import { openHall } from '../hall/hall';
import { until, wait } from '../time';
import { openHub, overHall, press, runningGame, slowVideos, startSideGame, toasts, useHall } from './hub';

useHall();

/**
 * The one game in these tests that is loaded from its real bundle.
 */
const ICE_WALL = 16;

const hooks: string[] = [];

class StubGame extends Component {
  override onLoad(): void {
    // The two ids are read at load time, so they have to be set before the hub creates the game.
    hooks.push(`load ${GameGlobalVariable.zhiBoGameId} ${GameGlobalVariable.fuBenId}`);
  }

  override onDestroy(): void {
    hooks.push('destroy');
  }
}

const stubGame = prefab('StubGame', {}, has(StubGame));
/**
 * Wrapped in a function so that the type of the spy can be derived for `loads`.
 */
const spyOnLoads = () => vi.spyOn(UI_MoreGame.prototype, '_loadRes');
let loads: ReturnType<typeof spyOnLoads>;

beforeEach(async () => {
  // The array is emptied in place because `StubGame` keeps writing to this same one.
  hooks.length = 0;
  loads = spyOnLoads().mockResolvedValue(stubGame);
});

const leave = () => EventMgr.dispatchEvent(EVENT_TYPE.Game0_Back);
/**
 * The hall is hidden while a game runs, so seeing its module again means that the hub has let go
 * of the screen.
 */
const hallShown = () => until(() => seen('Module_Fighting'), 5);
/**
 * `leave` is passed as the callback of the result screen, so closing that screen ends the game.
 */
const showResult = () => void UIManager.open('home', 'UI_MiNiGameWin', true, true, leave);

describe('the list', () => {
  test('holds the released games by chapter, and the others only for a developer', () => {
    const released = hubEntries();
    const rows = [...Excel.moreGameConfig_all.values()].filter(({ isopen }) => isopen !== -1);
    // Sets compare the ids regardless of order; the order by chapter is checked separately below.
    expect(new Set(released.map(({ id }) => id))).toEqual(new Set(rows.map(({ id }) => id)));
    const chapters = released.map(({ unlock }) => unlock);
    expect(chapters).toEqual(chapters.toSorted((a, b) => a - b));
    vi.spyOn(platform, 'devTools', 'get').mockReturnValue(true);
    const all = hubEntries();
    // The unreleased games come after the released ones, so the positions of the released tiles
    // are the same for a developer.
    expect(all.slice(0, released.length)).toEqual(released);
    expect(all.length).toBeGreaterThan(released.length);
  });

  test('refuses a locked game and starts an unlocked one', async () => {
    await openHall({ chapter: 6 });
    await press('UI_MoreGame_btn');
    await wait(1);
    const tiles = seen('tiles')!.children;
    const games = hubEntries();
    // A save at chapter 6 hasn't passed that chapter yet, so a game that needs it is still locked.
    // The tiles follow the order of `hubEntries`, which lets an index into one serve for the
    // other.
    await tap(tiles[games.findIndex(({ unlock }) => unlock === 6)]);
    expect([toasts, hooks, HallMgr.wuYongMap.isClickMoreGame]).toEqual([['通关第6章解锁'], [], 1]);
    await tap(tiles[0]);
    await wait(0.5);
    const id = games[0].id!;
    expect([hooks, seen('tiles'), seen('Module_Fighting')]).toEqual([[`load ${id} -1`], null, null]);
    expect(HallMgr.getZhiBoData(id)).toBeDefined();
  });
});

describe('a running game', () => {
  test('replays after the video, with the old copy destroyed first', async () => {
    // A game given by bundle and prefab has no id, so the stub logs 0. The replay must load the
    // same pair again, which the last call of `loads` shows.
    await startSideGame({ bundle: 'stub', prefab: 'prefab/stub' });
    const endVideo = slowVideos();
    showResult();
    await press('ResetBtn');
    await endVideo('skipped');
    // A skipped video leaves both the game and the result screen as they were, so the player can
    // press again.
    expect([hooks, overHall()]).toEqual([['load 0 -1'], ['UI_MoreGame', 'UI_MiNiGameWin']]);
    await press('ResetBtn');
    await endVideo('watched');
    expect([hooks, overHall()]).toEqual([['load 0 -1', 'destroy', 'load 0 -1'], ['UI_MoreGame']]);
    expect(loads.mock.lastCall!.slice(0, 2)).toEqual(['stub', 'prefab/stub']);
  });

  test('is not covered by a reward whose video ends late, unlike the list', async () => {
    await openHub();
    const reward = [{ id: PropId.金币, count: 5 }];
    ShowGetitemsView(reward);
    await wait(1);
    expect(overHall()).toEqual(['UI_MoreGame', 'UI_GetItems']);
    // The list is cleared away before the second half, which opens the hub anew and starts a game
    // in it.
    UIManager.closeAll();
    await startSideGame(4);
    const callback = vi.fn();
    ShowGetitemsView(reward, callback);
    // While a game runs, the reward still calls back but opens no view over it.
    await until(() => callback.mock.calls.length > 0, 5);
    expect(overHall()).toEqual(['UI_MoreGame']);
  });

  test("can be replayed when the day's free rewards are used up, as it can be started again", async () => {
    await startSideGame(4);
    // Uses up the day's allowance, so a replay that counted as a free reward would be refused with
    // a message.
    for (let i = 0; i < FREE_PER_DAY; i++) HallMgr.addFreeVideo();
    showResult();
    await press('ResetBtn');
    expect([overHall(), toasts]).toEqual([['UI_MoreGame'], []]);
  });

  test('leaves no popup below the hall that a second finger asked for as it was left', async () => {
    await startSideGame(4);
    const answered = vi.fn();
    // The popup is requested and the game is left in the same tick, before the popup can appear.
    // Its caller must still get exactly one answer, here `neither`, so that it isn't left waiting.
    void UIManager.open('common', 'UI_UseAdvoucher', false, answered);
    leave();
    await hallShown();
    expect([overHall(), answered.mock.calls]).toEqual([[], [['neither']]]);
  });

  test('runs once when two replays are requested together', async () => {
    // The parent is taken before the replay, because the root itself is replaced. Both events
    // arrive in the same tick, so the second one comes while the first replay is still under way.
    const hub = (await startSideGame(4)).parent!;
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
    await wait(0.5);
    expect(hub.children).toHaveLength(1);
  });

  test.each([
    ['closeBtn', 'continue'],
    ['redcloseBtn', 'continue'],
    ['exitBtn', 'exit'],
  ])('is told of %s in the pause menu', async (button, expected) => {
    await startSideGame(4);
    const calls: string[] = [];
    void UIManager.open('home', 'UI_MiNiGamePause', true, {
      // The callbacks only record the choice, so the hub stays open even after `exit`, and it can
      // be seen that the menu has closed itself.
      conformFunc: () => calls.push('continue'),
      exitFunc: () => calls.push('exit'),
    });
    await press(button);
    expect([calls, overHall()]).toEqual([[expected], ['UI_MoreGame']]);
  });

  test('leaves no nodes or listeners behind in twenty rounds of start, replay and exit', async () => {
    // Real nodes and listeners are needed here, as the stub has hardly anything to leave behind.
    loads.mockRestore();
    await loadBundle('MiNiGame33');
    const added = vi.spyOn(EventMgr, 'addEventListener');
    const removed = vi.spyOn(EventMgr, 'rmEventListener');
    // Counts the node itself plus all its descendants.
    const nodes = (node: Node): number => node.children.reduce((sum, child) => sum + nodes(child), 1);
    const counts: string[] = [];
    for (let round = 0; round < 20; round++) {
      const first = await startSideGame(ICE_WALL);
      await wait(2);
      EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
      // The old game is still attached right after the event, so waiting for a running game alone
      // would end at once. The old root must be gone as well.
      await until(() => runningGame() && !first.isValid);
      showResult();
      await press('closeBtn');
      await hallShown();
      await wait(1);
      // The spies count from the first round on, so the difference is the number of listeners
      // added and not removed so far.
      counts.push(`${nodes(world)} nodes, ${added.mock.calls.length - removed.mock.calls.length} listeners`);
    }
    // The first round is left out, as it may create things that are kept for later. The other 19
    // must give the same text: if each round left one node, there would be 19 different texts
    // instead of one. The counts are printed when this fails.
    expect(new Set(counts.slice(1)).size, counts.join('\n')).toBe(1);
  });
});

test.each([
  ['at its start', () => openHub()],
  ['at a replay', () => startSideGame(4)],
])('a game that fails to load %s gives a message and the hall', async (_, prepare) => {
  await prepare();
  // Set only after `prepare`, because the replay case needs a first start that succeeds.
  loads.mockResolvedValue(null);
  void UIManager.getViewByName('home', 'UI_MoreGame')!.ShowLittleGame(4);
  await wait(1);
  await hallShown();
  expect([toasts, overHall(), LoadingMgr.loadingComp!.node.active]).toEqual([[DOWNLOAD_FAILED], [], false]);
});

test("a player can give up on a game's images and is back in the hall", async () => {
  const prompt = { show: vi.fn(), hide: vi.fn() };
  Downloads.usePrompt(prompt);
  // The prefab itself arrives, but fetching what it needs fails. The hub then waits in a blocking
  // download that offers to cancel.
  vi.spyOn(stubGame, 'fetch').mockRejectedValue(new Error('offline'));
  void (await openHub()).ShowLittleGame(4);
  await until(() => Downloads.isBlocking, 5);
  expect(prompt.show).toHaveBeenLastCalledWith({ canCancel: true, isRetrying: false });
  Downloads.cancel();
  await wait(1);
  // The stub was never created, so a cancelled download doesn't leave a half-loaded game, and the
  // loading view is off again.
  expect([hooks, overHall(), LoadingMgr.loadingComp!.node.active]).toEqual([[], [], false]);
});
