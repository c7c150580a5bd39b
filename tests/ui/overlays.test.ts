/*
 * Exercises what the game lays over its screens: toasts, the dialog, the loading overlay and
 * tooltips. Their managers are shared by all the tests, so each test begins by closing the views
 * and opening a new stage, and some tests end by hiding what they showed. Time passes only through
 * counted updates, 60 to the second, and most checks depend on where in an animation or a waiting
 * period they fall. What is visible is read back as text, or as a short description of the
 * overlay's state.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { Animation, DESIGN, loadBundle, Size, step, view } from '@/engine';
import { importing } from '@/engine/download';
import { Downloads } from '@/core/Downloads';
import { LogMgr } from '@/core/LogMgr';
import { Excel } from '@/excel';
import { LittleRuleMgr } from '@/ui/LittleRuleMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { TipMgr } from '@/ui/TipMgr';
import type { DialogOptions } from '@/ui/UI_Dialog';
import { UIManager } from '@/ui/UIManager';
import '@/bundles';
import { openStage } from '../../tools/stage';
import { texts } from '../eyes';
import { tap } from '../finger';
import { steps } from '../time';
import { useTables } from '../useTables';

beforeAll(async () => {
  useTables('gameProp', 'dragonskill', 'i18n');
  await Promise.all(['resources', 'home', 'common'].map((name) => loadBundle(name)));
});

beforeEach(() => {
  UIManager.closeAll();
  openStage();
  // The reset also forgets earlier calls, which the timeout test relies on when it counts
  // warnings.
  vi.spyOn(LogMgr, 'warn')
    .mockReset()
    .mockImplementation(() => {});
});

describe('toasts', () => {
  const toast = () => texts(UIManager.getUITips());

  test('replace the one shown at once, and the last one fades', async () => {
    const rich = '<color=#8df94d>已满级</color>';
    const seen: string[][] = [];
    // The empty text must show nothing. Only the last one is passed as rich text, and its tags are
    // part of the string that is read.
    for (const text of ['', '体力不足', '金币不足', rich]) {
      TipMgr.showToast(text, text === rich);
      await steps(5);
      seen.push(toast());
    }
    expect(seen).toEqual([[], ['体力不足'], ['金币不足'], [rich]]);
    await steps(110);
    TipMgr.showToast('体力不足');
    // The rich toast began 175 updates ago, yet the new one is still visible: it has a time of its
    // own, which is over after another 90.
    await steps(60);
    expect(toast()).toEqual(['体力不足']);
    await steps(90);
    expect(toast()).toEqual([]);
  });

  test('with the same text, several times a second, stay steady', async () => {
    TipMgr.showToast('体力不足');
    await steps(5);
    const [{ node }] = UIManager.getUITips().getComponentsInChildren(Animation);
    const { time } = node.getComponent(Animation)!;
    for (let i = 0; i < 5; i++) {
      TipMgr.showToast('体力不足');
      await steps(6);
    }
    // Five rounds of six updates are half a second. The animation has advanced by exactly that, so
    // no repetition restarted it.
    expect(node.getComponent(Animation)!.time).toBeCloseTo(time + 0.5);
  });
});

describe('the dialog', () => {
  const dialog = () => UIManager.getViewByName('resouce', 'UI_Dialog');
  // Waits half a second before tapping, because a dialog that has just appeared does not accept a
  // touch yet, as the double tap below shows.
  const press = async (name: 'btn_confirm' | 'btn_cancel') => {
    await steps(30);
    await tap(dialog()!.auto_ui[name].node);
    await steps(3);
  };

  test('queues a second question, and each result reaches its own caller', async () => {
    const answers: unknown[] = [];
    const asked = { name: 'hall' };
    // `target` must become `this` of the confirm callback and `params` its arguments. A plain
    // function is needed there, as an arrow function would ignore the target.
    const ask = (content: string, more: DialogOptions = {}) =>
      TipMgr.showDialog({
        content,
        target: asked,
        params: [content],
        confirm(this: unknown, ...params: unknown[]) {
          answers.push(this === asked, ...params);
        },
        cancel: () => answers.push('no'),
        ...more,
      });
    // There are two items but a single count, so only one amount, 'x5', is expected.
    ask('first', { title: '提示', ItemList_ids: [1002, 3], ItemList_counts: [5] });
    ask('second', { onlyConfirm: true, confirmLabel: '领取' });
    await steps(4);
    // Sorted on both sides, because the order of the texts in the tree does not matter here.
    expect(texts(dialog()!.node).toSorted()).toEqual(['first', 'x5', '取消', '提示', '确认'].toSorted());
    await press('btn_cancel');
    // The second tap of a double tap.
    await tap(dialog()!.auto_ui.btn_confirm.node);
    expect(texts(dialog()!.node)).toEqual(['second', '领取']);
    await press('btn_confirm');
    // 'no' comes from the first question; true and 'second' come from the second one, with its own
    // target and parameter.
    expect([dialog(), answers]).toEqual([null, ['no', true, 'second']]);
  });
});

describe('the loading overlay', () => {
  // The width of the mask tells the state: 0 covers the screen, 3300 leaves it open, and anything
  // between is still moving.
  const seen = (): string => {
    const comp = LoadingMgr.loadingComp;
    if (!comp?.node.active) return 'away';
    const { width } = comp.maskTransform;
    const state = width === 0 ? 'closed' : width === 3300 ? 'open' : 'moving';
    return comp.spineNode.active ? `spinner ${state}` : `iris ${state}`;
  };

  test('is not shown if it is no longer needed when it has loaded', async () => {
    LoadingMgr.show();
    // Both calls are made before an update has run, so the request is withdrawn while the overlay
    // is loading.
    LoadingMgr.hide();
    await steps(3);
    expect(seen()).toBe('away');
  });

  // Each row lists calls and the state 30 updates after each of them. One hide ends the spinner
  // together with the iris it was shown over.
  test.each<[string, (() => void)[], string[]]>([
    ['spinner', [() => LoadingMgr.show(), () => LoadingMgr.hide()], ['spinner closed', 'away']],
    ['iris', [() => LoadingMgr.show(false), () => LoadingMgr.hide(false)], ['iris closed', 'away']],
    [
      'a spinner over a closed iris',
      [() => LoadingMgr.show(false), () => LoadingMgr.show(), () => LoadingMgr.hide()],
      ['iris closed', 'spinner closed', 'away'],
    ],
    ['opening what is open', [() => LoadingMgr.hide(false)], ['away']],
  ])('%s', async (_, calls, expected) => {
    const states: string[] = [];
    for (const call of calls) {
      call();
      await steps(30);
      states.push(seen());
    }
    expect(states).toEqual(expected);
  });

  test('the last request decides how an iris ends', async () => {
    LoadingMgr.show(false);
    await steps(5);
    // The iris is reversed twice while still closing. An end left over from the hide would take
    // the overlay away within the 45 updates.
    LoadingMgr.hide(false);
    LoadingMgr.show(false);
    await steps(45);
    expect(seen()).toBe('iris closed');
    LoadingMgr.hide(false);
    await steps(5);
    LoadingMgr.show();
    await steps(45);
    expect(seen()).toBe('spinner closed');
    // The manager outlives the test, so the overlay must not stay up for the next one.
    LoadingMgr.hide();
  });

  test('hides itself after a timeout', async () => {
    LoadingMgr.show(false);
    // The limit lies between 29 and 31 seconds of updates.
    await steps(29 * 60);
    expect(seen()).toBe('iris closed');
    await steps(2 * 60);
    expect([seen(), vi.mocked(LogMgr.warn).mock.calls.length]).toEqual(['away', 1]);
  });

  // Each row starts a condition and returns the function that ends it.
  test.each<[string, () => () => void]>([
    [
      'the retry dialog waits for the player',
      () => {
        const isBlocking = vi.spyOn(Downloads, 'isBlocking', 'get').mockReturnValue(true);
        return () => isBlocking.mockRestore();
      },
    ],
    [
      'a file is arriving',
      () => {
        let arrive = () => {};
        // The promise runs its executor at once, so `arrive` is already the real resolver when it
        // is returned.
        void importing(new Promise<void>((resolve) => (arrive = resolve)));
        return arrive;
      },
    ],
  ])('does not time out while %s', async (_, begin) => {
    const end = begin();
    LoadingMgr.show(false);
    await steps(40 * 60);
    end();
    // None of the 40 seconds before count: the overlay lasts another 29 after the condition has
    // ended.
    await steps(29 * 60);
    expect(seen()).toBe('iris closed');
    await steps(2 * 60);
    expect(seen()).toBe('away');
  });

  test('counts half a percent per update, and stops past a hundred', async () => {
    LoadingMgr.show();
    await steps(3);
    // Shown again at once, so the count must start over from 0%.
    LoadingMgr.hide();
    LoadingMgr.show(false);
    const label = LoadingMgr.loadingComp!.loadLb;
    const read: string[] = [];
    // In total 0, 1, 2, 3, 201 and 202 updates. Three of them make 1.5, which reads as 2%; the
    // label is empty after the last.
    for (const count of [0, 1, 1, 1, 198, 1]) {
      await steps(count);
      read.push(label.string);
    }
    expect(read).toEqual(['0%', '1%', '1%', '2%', '100%', '']);
    LoadingMgr.hide();
  });
});

describe('tooltips', () => {
  const bubbles = () => UIManager.getUILoading().children.filter(({ name }) => name === 'item_littleRule');

  // The bubble itself stays at x, and only its panel moves, until it is 16 from the nearer side of
  // the screen.
  test.each([375, 675, 75])('a panel at %i stays on the screen', async (x) => {
    void LittleRuleMgr.ShowOne({ wpos: { x, y: 500 }, titleStr: 'title', infoStr: 'info' });
    await steps(30);
    const [bubble] = bubbles();
    const panel = bubble.getChildByName('strNode')!;
    const { x: left, right } = panel.getComponent(Size)!.worldBounds;
    expect(bubble.worldPosition.x).toBe(x);
    if (x === 375) expect(panel.x).toBe(0);
    else expect(x < 375 ? left : 750 - right).toBeCloseTo(16);
  });

  test('shows the owned amount of an item in the current language, and closes on a tap', async () => {
    void LittleRuleMgr.ShowOne({ wpos: { x: 375, y: 500 }, viewType: 1, type: 0, id: 1002 });
    await steps(4);
    expect(texts(bubbles()[0])).toContain('拥有数量：0');
    await tap({ x: 20, y: 1300 });
    expect(bubbles()).toEqual([]);
  });

  test('closes when its icon moves with the edge of the screen', async () => {
    void LittleRuleMgr.ShowOne({ wpos: { x: 375, y: 500 }, titleStr: 'title', infoStr: 'info' });
    await steps(4);
    expect(bubbles().length).toBe(1);
    // The first change must close the bubble; the second restores the design height for later
    // tests.
    for (const height of [1624, DESIGN.height]) {
      view.setPage(DESIGN.width, height);
      await step();
      expect(bubbles()).toEqual([]);
    }
  });

  test('a reused bubble keeps nothing from its previous item', async () => {
    const wpos = { x: 375, y: 500 };
    void LittleRuleMgr.ShowOne({ wpos, viewType: 1, type: 0, id: 1002, count: 7 });
    await steps(4);
    // Hands the bubble back, so that the next call can reuse it.
    LittleRuleMgr.HideOne(bubbles()[0]);
    void LittleRuleMgr.ShowOne({ wpos, viewType: 1, type: 1, id: 1 });
    await steps(4);
    const { skillname, skilldesc } = Excel.dragonskill(1)!;
    // The list is compared as a whole, so an amount left from the item with a count of 7 would
    // show up as an extra text.
    expect(texts(bubbles()[0])).toEqual([skillname, skilldesc]);
  });
});
