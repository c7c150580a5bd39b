/*
 * Checks the buttons at the sides of the hall: which ones appear, when they fold, what they open
 * and when their dots go out. It then covers two buttons that rely on a mini-game host, the
 * chapter picker, and the popups and pointing finger that announce newly unlocked features. The
 * columns depend on purchase settings, configuration rows, the host and chapter progress, so the
 * tests arrange these before they open the hall. Settings that live outside the save are put back
 * afterwards.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { ScrollView, Sprite, view } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics } from '@/core/GameStatistics';
import { ports } from '@/core/ports';
import type { HostTouch, MiniGameHost } from '@/core/ports/host';
import { Excel } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIManager } from '@/ui/UIManager';
import { Side } from '@/hall/fighting/sideButtonRules';
import { read, seen, texts } from '../../eyes';
import { tap } from '../../finger';
import { ScriptedStore } from '../../shop/ScriptedStore';
import { until, wait } from '../../time';
import { openHall, overHall, press, reload, tapBackdrop, toasts, useHall } from '../hall';
import { dismissReward, hasDot, shownChapter } from './tab';

useHall();
// Both values are module-wide and would otherwise switch on purchases or a host in the tests that
// follow.
afterEach(() => {
  GameStatistics.purchase_Config = 0;
  ports.miniGameHost = null;
});

const captions = (column: 'left' | 'right') =>
  texts(seen(`${column}CBLNode`)!).filter((text) => text !== '!');

/** Some screens have a close button, and the others close at a tap beside them. */
async function close(): Promise<void> {
  await press('closeBtn');
  if (overHall().length > 0) await tapBackdrop();
}

/**
 * Changes the shared configuration row itself, so the old side is kept and restored when the test
 * finishes, even if it fails. Call it before opening the hall, which reads the row to build its
 * columns.
 */
function placeRow(id: number, side: Side): void {
  const row = Excel.hallBtnConfig(id)!;
  const { leftOrRight } = row;
  Object.assign(row, { leftOrRight: side });
  onTestFinished(() => void Object.assign(row, { leftOrRight }));
}

describe('the columns', () => {
  const FREE = ['UI_TaskView', 'UI_Signin', 'UI_ChangeLevel', 'UI_Setting'];
  const PAID = ['UI_JiJinView', 'UI_ZhanLingView', 'UI_ShouChongGift', 'UI_YueKaView'];

  test.each([
    { purchases: 'off', screens: [...FREE, 'UI_MoreGame'] },
    { purchases: 'on', screens: [...FREE, ...PAID, 'UI_MoreGame'] },
  ])('with purchases $purchases, every button opens its screen', async ({ purchases, screens }) => {
    if (purchases === 'on') ScriptedStore.install();
    await openHall({ chapter: 6 });
    // The left column has four buttons and needs no arrow. Purchases bring the right one to five,
    // so the last is folded away and must be unfolded before the loop can press it.
    expect([seen('leftArrowBtn'), seen('rightArrowBtn') !== null]).toEqual([null, purchases === 'on']);
    if (purchases === 'on') {
      expect(seen('foldedIcon')!.getComponent(Sprite)!.path).toContain('zhibogame');
      await press('rightArrowBtn');
    }
    expect([...captions('left'), ...captions('right')]).toHaveLength(screens.length);
    // Each screen has to be gone before the next round, because an open one would cover the
    // remaining buttons.
    for (const screen of screens) {
      await press(`${screen}_btn`);
      await until(() => overHall().includes(screen), 5);
      await close();
      expect(overHall()).toEqual([]);
    }
  });

  test.each([
    { screen: 'UI_Signin', claim: 'signBtn', earn: () => {} },
    { screen: 'UI_ZhanLingView', claim: 'leftGetBtn', earn: () => {} },
    { screen: 'UI_JiJinView', claim: 'leftGetBtn', earn: () => {} },
    { screen: 'UI_YueKaView', claim: 'getBtn', earn: () => PlayerDataMgr.SetYueKaEndTime(3, 999) },
  ])('the dot of $screen goes out with the claim, and stays out', async ({ screen, claim, earn }) => {
    ScriptedStore.install();
    const firstMilestone = Excel.jiJin(1)!.level;
    await openHall({ chapter: 6, levels: [firstMilestone, 0, 0], prepare: earn });
    const dots = [hasDot(`${screen}_btn`)];
    await press(`${screen}_btn`);
    await press(claim);
    await dismissReward();
    await close();
    dots.push(hasDot(`${screen}_btn`));
    await reload();
    // The second value shows that the dot goes out without reopening the hall, the third that the
    // claim was saved and does not light it again after a reload.
    expect([...dots, hasDot(`${screen}_btn`)]).toEqual([true, false, false]);
  });

  test('fold after four buttons, and drop the first-purchase gift once it is bought', async () => {
    GameStatistics.purchase_Config = 1;
    await openHall({ chapter: 2 });
    expect(captions('right')).toEqual(['基金', '通行证', '首充大礼包', '月卡']);
    await press('rightArrowBtn');
    expect(captions('right').slice(4)).toEqual(['主播热玩']);
    // Writes the purchase straight into the data, so the event has to be sent by hand to rebuild
    // the columns. Without the gift four buttons remain, and the arrow disappears.
    PlayerDataMgr.iapGlobalData.firstGiftBuyTime = 1;
    EventMgr.dispatchEvent(EVENT_TYPE.ResetAllCBLBtn);
    expect([captions('right'), seen('rightArrowBtn')]).toEqual([
      ['基金', '通行证', '月卡', '主播热玩'],
      null,
    ]);
    expect(PlayerDataMgr.GetEquipDataById(10).isUnLock).toBe(true);
  });

  test('a locked button names its chapter', async () => {
    await openHall({ chapter: 3 });
    await press('UI_ChangeLevel_btn');
    expect([toasts, overHall()]).toEqual([['通关第3章解锁'], []]);
  });
});

describe('buttons of a mini-game host', () => {
  const host = (more: Partial<MiniGameHost>) => {
    // The host's screen is half the size of the view, so the code must convert between the two: a
    // button at x = 600 in the view is touched at 300.
    const getSystemInfoSync = () => ({ screenWidth: view.width / 2, screenHeight: view.height / 2 });
    ports.miniGameHost = { getSystemInfoSync, ...more } as MiniGameHost;
  };

  test('customer service opens for a touch on its button, once, and not under a popup', async () => {
    const listeners = new Set<(touch: HostTouch) => void>();
    const openCustomerServiceConversation = vi.fn();
    host({
      name: 'tt',
      onTouchEnd: (listener) => listeners.add(listener),
      offTouchEnd: (listener) => listeners.delete(listener),
      openCustomerServiceConversation,
    });
    placeRow(5, Side.right);
    await openHall();
    const { x, y } = seen('kefu')!.worldPosition;
    const touch = async (screenX: number, seconds: number) => {
      // Host touches are measured from the top and world positions from the bottom, hence the
      // height minus y, halved like x.
      for (const listener of listeners)
        listener({ changedTouches: [{ screenX, screenY: (view.height - y) / 2 }] });
      await wait(seconds);
    };
    // The first touch misses the button, the second opens the conversation, and the third follows
    // within 0.1 seconds and must be ignored. The last one comes after a longer pause, so that the
    // popup is what has to block it.
    await touch(100, 0.6);
    await touch(x / 2, 0.1);
    await touch(x / 2, 0.6);
    await press('guaJiBoxBtn');
    await touch(x / 2, 0);
    expect(openCustomerServiceConversation.mock.calls).toEqual([[{ type: 3 }]]);
  });

  test('the game club is shown only while the hall is on top, and goes with it', async () => {
    let state = 'none';
    const club = {
      show: () => (state = 'shown'),
      hide: () => (state = 'hidden'),
      destroy: () => (state = 'gone'),
    };
    // The host's button is not a node of the hall, so the hall must hide, show and destroy it
    // itself; the state variable records the last of these calls.
    host({ name: 'wx', createGameClubButton: () => club });
    placeRow(13, Side.right);
    await openHall();
    const states = [state];
    for (const button of ['guaJiBoxBtn', 'closeBtn']) {
      await press(button);
      states.push(state);
    }
    UIManager.closeAll();
    expect([...states, state]).toEqual(['shown', 'hidden', 'shown', 'gone']);
  });
});

describe('the chapter picker', () => {
  const row = (caption: string) => seen('itemFather')!.children.find((one) => texts(one).includes(caption))!;

  test('lists every chapter with a handful of rows, and jumps only to open difficulties', async () => {
    // Marks the chapter 1 boxes on normal difficulty as claimed, so its entry has no dot while
    // chapter 2, with boxes still waiting, shows one.
    await openHall({ chapter: 12, prepare: () => HallMgr.GetChatperRewardIds(1, 0).fill(1) });
    await press('UI_ChangeLevel_btn');
    await wait(1);
    expect([read('levelLabel') !== undefined, texts(row('第十二章'))]).toEqual([
      true,
      expect.arrayContaining(['普通']),
    ]);
    seen('scrollViewNode')!.getComponent(ScrollView)!.scrollToBottom();
    await wait(0.5);
    // Twelve chapters with fewer than seven rows means that rows are reused while scrolling, so
    // look a row up again by its caption after each scroll.
    expect(seen('itemFather')!.children.length).toBeLessThan(7);
    const dotAt = (caption: string) => seen('redPoint', seen('entry0', row(caption))!) !== null;
    expect([dotAt('第一章'), dotAt('第二章')]).toEqual([false, true]);

    // A locked difficulty answers with a toast and leaves the picker open; the open one below
    // closes it and moves the hall.
    await tap(seen('entry2', row('第一章'))!);
    expect([toasts, overHall()]).toEqual([['该模式尚未解锁'], ['UI_ChangeLevel']]);
    await tap(seen('entry1', row('第一章'))!);
    expect([overHall(), shownChapter(), read('nanDuLabel'), seen('rightBoxBtn') !== null]).toEqual([
      [],
      1,
      '困难',
      true,
    ]);
  });
});

describe('announcements', () => {
  const HARD = 10002;
  const HELL = 10003;
  const TASKS = 10004;
  // Removes the ids from the list of announced features, so the hall treats them as newly
  // unlocked.
  const unannounce = (...ids: number[]) => {
    HallMgr.hallData.unlockIds = HallMgr.hallData.unlockIds.filter((id) => !ids.includes(id));
  };

  async function dismissUnlockPopup(): Promise<void> {
    // Loops because several popups can follow one another, for instance when hard and hell are
    // both new.
    while (overHall().includes('UI_UnLockView')) await press('closeBtn');
  }

  async function followFinger(): Promise<void> {
    await until(() => seen('btnNode'), 5);
    await press('btnNode');
  }

  // Comes back with the progress and announcements made so far, to prove that nothing is announced
  // twice.
  async function returnToHall(): Promise<void> {
    UIManager.closeAll();
    await HallMgr.init();
    await openHall({ announce: true });
  }

  // Hard can be played in a cleared chapter, so at chapter 10 the finger goes to 9. Hell goes to 5
  // and not to 16, because the preparation opens it in chapter 5 alone. If both are new, the
  // finger leads to hell.
  test.each([
    [10, [HARD], '困难', 1, 9],
    // Hell can only be played where hard has been won.
    [17, [HARD, HELL], '地狱', 2, 5],
  ])('at chapter %i the finger leads to %s, once', async (chapter, ids, name, difficulty, playable) => {
    const prepare = () => {
      unannounce(...ids);
      HallMgr.SaveLevelNanDuData(5, 0, 2);
    };
    await openHall({ chapter, prepare });
    expect(shownChapter()).toBe(playable);
    await dismissUnlockPopup();
    expect(read('sayLabel')).toContain(`${name}模式已开放`);
    for (let step = 0; step < 3; step++) await followFinger();
    expect([overHall(), read('nanDuLabel'), seen('startBtn') !== null]).toEqual([[], name, true]);
    // The difficulty reached through the finger is also stored as the chapter's last pick.
    expect(HallMgr.GetLevelNanDuData(playable).lastPick).toBe(difficulty);

    await returnToHall();
    expect([overHall(), seen('sayLabel'), shownChapter()]).toEqual([[], null, chapter]);
  });

  test('while hell can be played in no chapter, no finger leads there, and a popup announces it once', async () => {
    await openHall({ chapter: 17, prepare: () => unannounce(HELL) });
    // The popup still appears, but with no chapter to lead to, the hall stays at 17 and shows no
    // speech label.
    expect(overHall()).toEqual(['UI_UnLockView']);
    await dismissUnlockPopup();
    expect([overHall(), seen('sayLabel'), shownChapter()]).toEqual([[], null, 17]);
    await returnToHall();
    expect(overHall()).toEqual([]);
  });

  test('the finger leads to the daily tasks, once', async () => {
    await openHall({ chapter: 5, prepare: () => unannounce(TASKS) });
    expect(shownChapter()).toBe(5);
    await dismissUnlockPopup();
    await followFinger();
    await until(() => overHall().includes('UI_TaskView'), 5);
    // Reloading right after the task screen opened shows that the announcement was already saved
    // by then.
    await reload();
    expect([overHall(), seen('sayLabel'), shownChapter()]).toEqual([[], null, 5]);
  });
});
