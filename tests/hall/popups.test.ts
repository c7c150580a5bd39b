/*
 * Checks the popups above the hall: rewards, unlocks, and the ways to close a popup by a tap or
 * press beside it. Popups are requested through the game's own functions or buttons, then tapped
 * away while the tests follow the stack of screens, the shown texts and the callbacks. Timing
 * matters throughout: a popup ignores taps just after it opens, so tapBackdrop waits first, while
 * a bare tap tests that very delay.
 */
import { describe, expect, test, vi } from 'vitest';
import { hostEvents, ScrollView, Skeleton, Sprite } from '@/engine';
import { PropId, SkillId } from '@/core/Const_Common';
import { setLocal } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { leaveForBattle } from '@/hall/leaveForBattle';
import { featureEntry, showUnlocks, weaponEntry } from '@/hall/UI_UnLockView';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { ShowGetitemsView } from '@/ui/showReward';
import { UIManager } from '@/ui/UIManager';
import { read, seen, texts } from '../eyes';
import { tap } from '../finger';
import { steps, until, wait } from '../time';
import { openHall, overHall, press, tapBackdrop, toasts, useHall } from './hall';

useHall();

const { 金币: GOLD, 钻石: DIAMONDS } = PropId;
const shownCounts = () => texts(seen('itemFather')!);

describe('the reward popup', () => {
  test('shows rewards one after another, all credited at once, and runs each callback once', async () => {
    await openHall({ items: { [GOLD]: 0, [DIAMONDS]: 0 } });
    const closed: string[] = [];
    const first = [
      { id: DIAMONDS, count: 10 },
      { id: GOLD, count: 500 },
      { id: PropId.钻石礼包, count: 5 },
    ];
    ShowGetitemsView(first, () => closed.push('first'));
    ShowGetitemsView([{ id: GOLD, count: 7 }], () => closed.push('second'));
    // Read before any popup has opened: 500 + 7 gold, and 10 diamonds plus 5 from the pack.
    // Closing the popups must add nothing more.
    expect([read('goldLb'), read('diamondLb')]).toEqual(['507', '15']);

    await until(() => seen('itemFather'));
    // Comes too early for the popup, so it must neither close it nor run the callback.
    await tap({ x: 20, y: 20 });
    // The pack is merged with the plain diamonds into x15, and the gold comes first although it
    // was requested second.
    expect([shownCounts(), closed]).toEqual([['x500', 'x15'], []]);
    await tapBackdrop();
    // The first callback runs when its own popup gives way, not when the whole queue is through.
    expect([shownCounts(), closed]).toEqual([['x7'], ['first']]);
    await tapBackdrop();
    expect([overHall(), closed, PlayerDataMgr.GetPropById(GOLD)]).toEqual([[], ['first', 'second'], 507]);

    // The icons fly after the last popup has closed, and must be gone within a second.
    expect(seen('flyingIcon')).not.toBeNull();
    await wait(1);
    expect(seen('flyingIcon')).toBeNull();
  });

  test('is left out if its video ends after a battle has begun', async () => {
    await openHall();
    const gold = PlayerDataMgr.GetPropById(PropId.金币);
    const callback = vi.fn();
    const left = vi.fn();
    // Not awaited here; the spy tells when the hall has been left.
    void leaveForBattle().then(left);
    await until(() => left.mock.calls.length > 0);
    ShowGetitemsView([{ id: PropId.金币, count: 5 }], callback);
    // Without a popup the callback must still run, or whoever waits for it would be stuck.
    await until(() => callback.mock.calls.length > 0, 5);
    expect(overHall()).not.toContain('UI_GetItems');
    // The reward is credited even though it isn't shown.
    expect(PlayerDataMgr.GetPropById(PropId.金币)).toBe(gold + 5);
  });

  test('explains a tapped item, and closes at a tap on its panel', async () => {
    await openHall();
    ShowGetitemsView([{ id: GOLD, count: 1 }]);
    await press('item_iconItem');
    const { name, des } = Excel.gameProp(GOLD)!;
    expect([overHall(), read('nameLabel'), read('decLabel')]).toEqual([
      ['UI_GetItems', 'UI_PropInfo'],
      name,
      des,
    ]);
    // Closes the item's explanation, which lies on top, and leaves the reward popup open.
    await tapBackdrop();
    // A point on the panel to the side of the single item, so that it doesn't open the explanation
    // again.
    await tap(seen('list')!.toWorld({ x: 200, y: 0 }));
    expect(overHall()).toEqual([]);
  });

  test('keeps a very long reward on the screen by scrolling it', async () => {
    await openHall();
    // One entry for each row of the weapon table, more than fit without scrolling.
    ShowGetitemsView([...Excel.dragonskill_all.keys()].map((id) => ({ id, count: 2 })));
    await wait(2);
    expect(seen('list')!.getComponent(ScrollView)!.enabled).toBe(true);
    // The hint lies below the list, so a list that grew freely would push it off the lower edge.
    expect(seen('hint')!.worldPosition.y).toBeGreaterThan(100);
    await tapBackdrop();
    expect(overHall()).toEqual([]);
  });
});

describe('the unlock popup', () => {
  const shown = () => [read('nameLabel'), read('infoLabel'), seen('iconSprite')!.getComponent(Sprite)!.path];

  test('shows one entry per tap, and a second request after the first', async () => {
    await openHall();
    const [first, second] = [vi.fn(), vi.fn()];
    const weapon = Excel.dragonskill(SkillId.大型手术刀)!;
    const feature = Excel.module_unlock(10002)!;
    // The second entry, with id -1, stands for a battle slot. It has a title and a picture of its
    // own, but no description.
    showUnlocks([weaponEntry(weapon.id), { id: -1, isSkill: false }], first);
    // Requested while the first is pending, so it has to queue behind both entries.
    showUnlocks([featureEntry(feature)], second);
    await until(() => overHall().length > 0);
    await tap({ x: 20, y: 20 });
    // The tap above came too early, so the first entry is still shown.
    expect(shown()).toEqual([weapon.skillname, weapon.skilldesc, 'common/res/prop/wuqi_5']);
    await tapBackdrop();
    expect(shown()).toEqual(['上阵位', undefined, 'home/res/unLockView/unLock_0']);
    await tapBackdrop();
    expect(shown()).toEqual([feature.name, feature.infoStr, 'home/res/upLevel/icon/unlock_hard']);
    // The first callback runs after the last entry of its request, while the second waits for its
    // own.
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 0]);
    await tapBackdrop();
    expect([overHall(), first.mock.calls.length, second.mock.calls.length]).toEqual([[], 1, 1]);
  });

  test("plays its title in the player's language", async ({ onTestFinished }) => {
    // The language is shared by the tests, so it is reset even if this one fails.
    onTestFinished(() => setLocal('zh'));
    // Set before the popup opens, since the title's animation is chosen by language.
    setLocal('ja');
    showUnlocks([weaponEntry(SkillId.蝌蚪)]);
    await wait(1.5);
    expect(seen('titleAnimation')!.getComponent(Skeleton)!.animation).toBe('daiji_ja');
  });

  test("doesn't hold up its caller when it fails to load", async () => {
    // A null view is how a failed load looks to the caller.
    vi.spyOn(UIManager, 'open').mockResolvedValue(null);
    const next = vi.fn();
    showUnlocks([weaponEntry(SkillId.蝌蚪)], next);
    await steps(1);
    expect(next).toHaveBeenCalledOnce();
  });
});

test('a popup with a close button also closes at a tap beside it, unless that ends a double tap', async () => {
  await openHall();
  await tap(seen('UI_Signin_btn')!);
  await until(() => seen('panel'), 5);
  await tap({ x: 20, y: 20 });
  await wait(0.7);
  await tap(seen('panel')!);
  // Neither the early tap beside the panel nor the later one on it may close the popup.
  expect(overHall()).toEqual(['UI_Signin']);
  await tap({ x: 20, y: 20 });
  expect(overHall()).toEqual([]);
});

test('a press beside the game closes its popup, and reaches nothing else', async () => {
  const pressBeside = async () => {
    // The host reports presses outside the game's area by this event, without a position in the
    // game.
    hostEvents.emit('pressedBeside');
    await steps(5);
  };
  await openHall();
  await tap(seen('UI_Signin_btn')!);
  await until(() => seen('panel'), 5);
  await wait(0.7);
  await pressBeside();
  // No sparkle either.
  expect([overHall(), UIManager.getUIBlock().children]).toEqual([[], []]);
  // Now no popup is open, so the press has nothing to close and must do nothing.
  await pressBeside();
  // The tab in the corner of the screen stays unpressed.
  expect([seen('Module_Fighting') !== null, toasts]).toEqual([true, []]);
});
