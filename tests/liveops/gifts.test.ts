/* The small screens that only a host or another button table opens. */
import { expect, test, vi } from 'vitest';
import { loadBundle, Size } from '@/engine';
import { GameStatus } from '@/battle/Const_Game';
import { Logic_Game } from '@/battle/Logic_Game';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import type { MiniGameHost } from '@/core/ports/host';
import { RedPointType } from '@/core/RedPointType';
import { RedPointCtrl } from '@/hall/RedPointCtrl';
import type { MiniGameApi } from '@/platform/mini-game/MiniGameApi';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { MiNiGameBtn } from '@/start/MiNiGameBtn';
import type { HomeScreen } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { openBattle, popups } from '../battle/popupStage';
import { seen } from '../eyes';
import { tap } from '../finger';
import { openHall, overHall, press, reload, tapBackdrop, toasts, useHall } from '../hall/hall';
import { until, wait } from '../time';
import { override, shiftDays, wallet } from './liveops';

useHall();

/** Restarts the game and opens a screen over the hall. */
async function open(screen: HomeScreen): Promise<void> {
  // The reload comes first, so whatever the screen shows afterwards was read from the save. The
  // promise of the screen isn't awaited; 0.7 seconds give it time to appear before a test touches
  // it.
  await reload();
  void UIManager.open('home', screen);
  await wait(0.7);
}

/** The gold and diamonds that an action adds. */
async function gain(action: () => Promise<unknown>): Promise<number[]> {
  // The result keeps the order of `wallet`: gold first, then diamonds. `[0, 100]` means that only
  // 100 diamonds were added.
  const before = wallet();
  await action();
  return wallet().map((amount, i) => amount - before[i]);
}

/**
 * Several of these screens name their main button alike, so this one helper presses it and returns
 * what it paid.
 */
const act = () => gain(() => press('actionBtn'));

test('unfolding every notice shows its text in a higher panel and clears the red point', async () => {
  await open('UI_GameGongGao');
  const height = () => seen('list')!.getComponent(Size)!.height;
  const folded = height();
  // The red point is checked before each tap and must still be lit, so reading some of the notices
  // isn't enough; only the last one clears it.
  for (const notice of seen('notices')!.children) {
    expect([seen('body', notice), RedPointCtrl.GetRedPointByType(RedPointType.newgonggao)]).toEqual([
      null,
      true,
    ]);
    await tap(seen('header', notice)!);
    await wait(0.1);
    expect(seen('body', notice)).not.toBeNull();
  }
  expect(height()).toBeGreaterThan(folded);
  // Opening the screen again restarts the game, which shows that the notices read are part of the
  // save.
  await open('UI_GameGongGao');
  expect([seen('unreadDot'), RedPointCtrl.GetRedPointByType(RedPointType.newgonggao)]).toEqual([null, false]);
});

test('the subscription pays once, after the host has confirmed it', async () => {
  let confirm: (() => void) | undefined;
  // The host's callback is kept instead of being called, which leaves the request pending until
  // the test confirms it.
  override(PlatformMgr, { HaveFeedGame: () => true, gameBoxFeedGame: (_, onOk) => (confirm = onOk) });
  await open('UI_DingYue');
  // Array elements are evaluated in order, so the flag is read after both presses. It's already 1
  // once the host has been asked, which is why it can't serve as proof of the subscription.
  expect([await act(), await act(), HallMgr.hallDayResetData.isSendDYDingYue]).toEqual([[0, 0], [0, 0], 1]);
  confirm!();
  expect(await act()).toEqual([500, 100]);
  await open('UI_DingYue');
  expect(seen('actionBtn')).toBeNull();
});

test('the feed gift lies within its limits, pays once a day and then runs its callback', async () => {
  await openHall();
  const callback = vi.fn();
  void UIManager.open('home', 'UI_FeedGift', true, callback);
  const { feedGameMinCounts: min, feedGameMaxCounts: max } = GameGlobalVariable.config;
  // The limits hold one entry for gold and one for diamonds, in the order of `wallet`, and both
  // ends are included.
  expect((await act()).map((count, i) => count >= min[i] && count <= max[i])).toEqual([true, true]);
  expect(callback).not.toHaveBeenCalled();
  // The callback waits for the reward to be closed, not for the payment.
  await tapBackdrop();
  expect(callback).toHaveBeenCalledOnce();
  await open('UI_FeedGift');
  expect(await act()).toEqual([0, 0]);
});

test('the shortcut pays once, and only if the host has added it', async () => {
  await open('UI_AddZuoMian');
  // Without a host that can add shortcuts, the press shows a message and leaves the reward
  // unclaimed, so the same screen can still pay after the host is set.
  expect([await act(), toasts]).toEqual([[0, 0], ['平台暂不支持']]);
  const host: Partial<MiniGameHost> = { name: 'tt', addShortcut: ({ success }) => success() };
  override(ports, { miniGameHost: host as MiniGameHost });
  expect(await act()).toEqual([0, 100]);
  await open('UI_AddZuoMian');
  expect(await act()).toEqual([0, 0]);
});

test('each launch source counts a day once and pays its own list', async () => {
  // Days count from 1 and children from 0. The second tap closes the reward if there is one, so
  // that it doesn't cover the next claim.
  const claim = (list: string, day: number) =>
    gain(async () => {
      await tap(seen('days', seen(list)!)!.children[day - 1]);
      await tapBackdrop();
    });
  const mg: Partial<MiniGameApi> = {
    getChannel: () => '抖音小游戏',
    navigateToScene: ({ success }) => success?.(),
  };
  // The game counts as launched from the desktop, so at first only the desktop list pays. The
  // sidebar list follows after `navigateToScene` has reported success.
  override(PlatformMgr, { isTableCall: true, isSiderCall: false, mg: mg as MiniGameApi });
  await open('UI_AddTableAndSidebar');
  expect([await claim('SidebarList', 1), await claim('DesktopList', 1)]).toEqual([
    [0, 0],
    [0, 200],
  ]);
  await press('sidebarBtn');
  expect(await claim('SidebarList', 1)).toEqual([0, 200]);

  await open('UI_Sidebar');
  // Day 1 was claimed before the restart, and day 2 isn't reached on the same date, so neither
  // pays.
  expect([await claim('SidebarList', 1), await claim('SidebarList', 2)]).toEqual([
    [0, 0],
    [0, 0],
  ]);
  // A new date opens day 2 in both lists. Each is claimed on its own screen, and paying one
  // doesn't use up the other.
  shiftDays(1);
  await open('UI_Sidebar');
  expect([await claim('SidebarList', 2), overHall()]).toEqual([[0, 200], ['UI_Sidebar']]);
  await open('UI_QiDongYouLi');
  expect([await claim('DesktopList', 2), seen('sidebarBtn')]).toEqual([[0, 200], null]);
});

test('the collection that a launch link opens pauses the battle until it closes', async () => {
  // The bundle is loaded up front and the port is set before the battle opens, because the battle
  // opens the collection itself when it finds the flag set.
  await loadBundle('MiNiGameCommon');
  override(ports, { showSideGames: MiNiGameBtn.ShowMiNiGame_MoreGame });
  GameGlobalVariable.isNeedOpenFuWanFa = true;
  await openBattle();
  await until(() => popups().includes('MiNiGame_MoreGame'), 5);
  // The flag is cleared as the collection opens, so the same launch link doesn't open it a second
  // time.
  expect([Logic_Game.status, GameGlobalVariable.isNeedOpenFuWanFa]).toEqual([GameStatus.pause, false]);
  await press('closeBtn');
  expect([Logic_Game.status, popups()]).toEqual([GameStatus.playing, []]);
});
