/*
 * Drives the screen manager with toy screens that are registered under the real bundle and screen
 * names. The toys write what happens to them into the shared list calls, while overlay and taps
 * collect loading signals and button clicks. Opening takes several game steps, so tests step the
 * game before they look; closing or returning to an open screen is often checked at once. Each
 * test starts with no open screens, a new stage and empty lists.
 */
import { beforeEach, expect, expectTypeOf, test, vi } from 'vitest';
import { Button, faults, has, node, prefab } from '@/engine';
import { Downloads } from '@/core/Downloads';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { UIManager } from '@/ui/UIManager';
import { openStage } from '../../tools/stage';
import { tap } from '../finger';
import { steps, wait } from '../time';
import { calls, Toy, toy, toyBundle } from './toys';

/**
 * Fails only while filling itself, when the manager has already created it and must still be able
 * to close it.
 */
class Broken extends Toy {
  override _show(): void {
    throw new Error('This screen can not fill itself');
  }
}

/** Closes itself again while closing, and fails to resume. */
class Clumsy extends Toy {
  /**
   * Recording the closing first and then asking for it again shows whether the manager notices
   * that this screen is already closing. If it did not, the two calls would go on calling each
   * other.
   */
  override onClose(): void {
    super.onClose();
    this.CloseView();
  }

  override onResume(): void {
    throw new Error('This screen can not be resumed');
  }
}

const taps: string[] = [];
class Hall extends Toy {
  override onLoad(): void {
    this.node.find('shopBtn')!.on('click', () => taps.push('shop'));
  }
}

// The failure test relies on two peculiarities here: UI_UnLockView is a bare prefab without a view
// component, and UI_OpenBox has no prefab at all.
toyBundle('home', {
  'prefabs/UI_Hall': toy(Hall, {}, node('shopBtn', { y: 300, w: 200, h: 100 }, has(Button))),
  'prefabs/UI_GetItems': toy(),
  'prefabs/UI_PropInfo': toy(),
  'prefabs/UI_Signin': toy(),
  'prefabs/UI_BoxInfo': toy(Clumsy),
  'prefabs/UI_TaskView': toy(Broken),
  'prefabs/UI_UnLockView': prefab('nothing', {}),
});
toyBundle('game', { 'prefabs/UI_Game': toy(Toy, { isFull: true }) });

const overlay: boolean[] = [];
// Registered once for all tests, and records true when the loading overlay is requested and false
// when it is withdrawn.
EventMgr.addEventListener(EVENT_TYPE.Game_Load_View, (show) => overlay.push(show));

beforeEach(async () => {
  // The test bundles have no tap sparkle.
  GameGlobalVariable.isGameTime = true;
  vi.spyOn(LogMgr, 'warn').mockImplementation(() => {});
  vi.spyOn(LogMgr, 'error').mockImplementation(() => {});
  UIManager.closeAll();
  // Requests still under way from the previous test get time to finish. The lists are emptied
  // last, because closing the leftover screens writes into them as well.
  await steps(3);
  openStage();
  for (const list of [calls, overlay, taps]) list.length = 0;
});

const open = () => UIManager.getAllViews().map((view) => view.uiName);

test('screens open in order, each with its own arguments; an open one is resumed', async () => {
  UIManager.open('home', 'UI_Hall');
  UIManager.open('home', 'UI_PropInfo', false, 1001);
  UIManager.open('home', 'UI_Signin');
  // UI_PropInfo is still open below UI_Signin, so no second copy is made: the screen above it
  // closes, and the open one resumes with the new argument.
  UIManager.open('home', 'UI_PropInfo', false, 1002);
  await steps(8);
  expect(calls).toEqual([
    'UI_Hall shows',
    'UI_PropInfo shows 1001',
    'UI_Signin shows',
    'UI_Signin closes',
    'UI_PropInfo resumes 1002',
  ]);
  UIManager.open('home', 'UI_Hall');
  // Going back to the hall closes the screens above it within the call itself, without a game
  // step.
  expect(open()).toEqual(['UI_Hall']);
});

test('a second reward popup waits until the first is closed', async () => {
  // The toy writes its argument as text, so toString makes each reward recognisable in calls.
  const reward = (name: string) => ({ reward: [], toString: () => name });
  UIManager.open('home', 'UI_GetItems', false, reward('gold'));
  UIManager.open('home', 'UI_GetItems', false, reward('gems'));
  await steps(4);
  // Requested while "gold" is open and "gems" is waiting, so it joins the end of the queue. Each
  // round of the loop closes one popup and gives the next three steps to open.
  UIManager.open('home', 'UI_GetItems', false, reward('card'));
  for (let i = 0; i < 3; i++) {
    UIManager.closeView('home', 'UI_GetItems');
    await steps(3);
  }
  const shown = ['gold', 'gems', 'card'].flatMap((what) => [
    `UI_GetItems shows ${what}`,
    'UI_GetItems closes',
  ]);
  expect(calls).toEqual(shown);
});

test('a reward popup that others wait for comes to the top', async () => {
  const reward = (name: string) => ({ reward: [], toString: () => name });
  UIManager.open('home', 'UI_GetItems', false, reward('gold'));
  UIManager.open('home', 'UI_Signin');
  await steps(5);
  UIManager.open('home', 'UI_GetItems', false, reward('gems'));
  // Read without a step in between: the mere request for "gems" must lift the open popup above
  // UI_Signin. The manager's list and the order of the nodes are compared separately, since they
  // have to agree.
  const onScreen = UIManager.getUIRoot().children.map(({ name }) => name);
  expect([open(), onScreen]).toEqual([
    ['UI_Signin', 'UI_GetItems'],
    ['home_UI_Signin', 'home_UI_GetItems'],
  ]);
  UIManager.closeView('home', 'UI_GetItems');
  await steps(3);
  expect(calls.at(-1)).toBe('UI_GetItems shows gems');
});

test('when a screen fails to open, the overlay is hidden and the next screen opens', async () => {
  // Widens the parameter types to plain strings, since the compiler would reject most of these
  // calls.
  const wrong = UIManager.open.bind(UIManager) as (bundle: string, key: string, loading: boolean) => void;
  // Each case ends at a different stage: unknown bundle, unknown screen, missing prefab, missing
  // bundle or missing view component. "constructor" is a name that ordinary objects inherit, so a
  // lookup that accepts inherited properties would take it for a registered screen.
  const cases = [
    ['sub0', 'UI_Hall', 'Bundle:sub0 未注册 UI配置'],
    ['home', 'UI_Game', 'Bundle:home UI:UI_Game 未注册 UI配置'],
    ['home', 'constructor', 'Bundle:home UI:constructor 未注册 UI配置'],
    ['home', 'UI_GMView', 'Bundle:home UI:UI_GMView 未注册 UI配置'],
    ['home', 'UI_OpenBox', 'Unable to find bundle home prefab prefabs/UI_OpenBox'],
    ['common', 'UI_Setting', 'Unable to find bundle common'],
    ['home', 'UI_UnLockView', 'UI:UI_UnLockView 未注册 UIView'],
  ];
  for (const [bundle, key, line] of cases) {
    overlay.length = 0;
    wrong(bundle, key, true);
    // A bundle is requested twice.
    await wait(0.6);
    expect([overlay[0], overlay.at(-1)], key).toEqual([true, false]);
    // The mocks keep the lines of earlier cases too, which does no harm because the expected lines
    // all differ.
    const lines = [vi.mocked(LogMgr.warn), vi.mocked(LogMgr.error)].flatMap(({ mock }) => mock.calls.flat());
    expect(lines).toContain(line);
  }
  // Neither a half-built screen nor an input blocker may remain, or the next screen could not be
  // used.
  expect([UIManager.getUIRoot().children.length, UIManager.getUIBlock().children.length]).toEqual([0, 0]);
  UIManager.open('home', 'UI_Signin');
  await steps(3);
  expect(open()).toEqual(['UI_Signin']);
});

test('the player can give up on the download of a screen only if there is another one to return to', async () => {
  const downloads = vi.spyOn(Downloads, 'require');
  UIManager.open('home', 'UI_Hall');
  UIManager.open('home', 'UI_PropInfo', false, 1001);
  await steps(4);
  // Each screen makes two requests. Both for UI_Hall are binding because nothing is open beneath
  // it; both for UI_PropInfo can be cancelled, as the hall is there to return to.
  const canCancel = downloads.mock.calls.map(([, options]) => options!.canCancel);
  expect(canCancel).toEqual([false, false, true, true]);
});

test('a screen that throws while showing its data can still be closed', async () => {
  const before = faults.count;
  vi.spyOn(faults, 'sink').mockImplementation(() => {});
  UIManager.open('home', 'UI_TaskView');
  UIManager.open('home', 'UI_Signin');
  await steps(5);
  expect([faults.count - before, open()]).toEqual([1, ['UI_TaskView', 'UI_Signin']]);
  // The fault was expected, so the shared counter is put back and does not carry over into later
  // tests.
  faults.count = before;
  UIManager.closeView('home', 'UI_TaskView');
  expect(open()).toEqual(['UI_Signin']);
});

test('a screen that fails to resume blocks no other, and closing twice closes once', async () => {
  const before = faults.count;
  vi.spyOn(faults, 'sink').mockImplementation(() => {});
  // The second request finds UI_BoxInfo open and resumes it, which throws. UI_Signin must open all
  // the same.
  for (const key of ['UI_BoxInfo', 'UI_BoxInfo', 'UI_Signin'] as const) UIManager.open('home', key);
  await steps(5);
  UIManager.closeView('home', 'UI_BoxInfo');
  // Just one closing is recorded, although the screen asks to be closed again from within its own
  // onClose.
  expect([faults.count - before, calls]).toEqual([
    1,
    ['UI_BoxInfo shows', 'UI_Signin shows', 'UI_BoxInfo closes'],
  ]);
  faults.count = before;
});

test('as soon as a popup is requested, taps no longer reach the screens below', async () => {
  UIManager.open('home', 'UI_Hall');
  await steps(4);
  const { node: hall } = UIManager.getViewByName('home', 'UI_Hall')!;
  const button = hall.find('shopBtn')!;
  await tap(button);
  UIManager.open('home', 'UI_Signin');
  // No step has run since the request, so the popup itself can not be there yet; the input must
  // already be blocked. Of the four taps, the first and the last get through.
  await tap(button);
  await steps(4);
  await tap(button);
  UIManager.closeView('home', 'UI_Signin');
  await tap(button);
  expect(taps).toEqual(['shop', 'shop']);
});

test('the battle hides the screens below it and restores them', async () => {
  UIManager.open('home', 'UI_Hall');
  UIManager.open('home', 'UI_Signin');
  UIManager.open('game', 'UI_Game');
  await steps(8);
  const hidden = () => UIManager.getAllViews().map(({ node }) => node.active);
  // The flags run from the bottom screen to the top one.
  expect(hidden()).toEqual([false, false, true]);
  // Closes a screen that is itself hidden by the battle. It must not come back when the battle
  // ends, while the hall must.
  UIManager.closeView('home', 'UI_Signin');
  UIManager.closeView('game', 'UI_Game');
  expect(hidden()).toEqual([true]);
});

test('the hall is notified when it becomes or stops being the top screen', async () => {
  const heard: boolean[] = [];
  EventMgr.addEventListener(EVENT_TYPE.GameClubShow, (isTop) => heard.push(isTop));
  UIManager.open('home', 'UI_Hall');
  await steps(3);
  UIManager.open('home', 'UI_Signin');
  await steps(3);
  UIManager.closeView('home', 'UI_Signin');
  // Opening the hall itself sends nothing: false comes from the popup that covers it, true from
  // that popup's closing.
  expect(heard).toEqual([false, true]);
});

test('a wrong bundle, key or argument is a compile error', () => {
  const wrongCalls = () => [
    // @ts-expect-error There is no such bundle.
    ports.screens?.open('hoem', 'UI_Hall'),
    // @ts-expect-error There is no such screen.
    ports.screens?.open('home', 'UI_Nope'),
    // @ts-expect-error The screen takes an item id.
    UIManager.open('home', 'UI_PropInfo', false, 'gold'),
    // @ts-expect-error A screen that is missing from `Views` takes no arguments.
    UIManager.open('resouce', 'UI_Toast', false, 1),
  ];
  expectTypeOf(wrongCalls).toBeFunction();
});
