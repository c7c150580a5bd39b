/*
 * Drives the guide overlay with simulated touches and checks who receives each one. The page's
 * buttons, a step's callback and the mocked toast all write to the shared `heard`, which `taps`
 * empties before each touch and returns as one string per place. Before each test the guide is
 * cleaned and the page built anew, so a test starts without an overlay. Tests show a step, advance
 * a number of updates, 60 to the second, and only then touch, because the moment of a touch
 * decides its effect.
 */
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import {
  Button,
  DESIGN,
  has,
  instantiate,
  loadBundle,
  node,
  prefab,
  Size,
  view,
  Widget,
  type Node,
  type Point,
} from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ResLoader } from '@/core/ResLoader';
import { pointAt } from '@/hall/pointAt';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import type { GuideStep } from '@/ui/guide/GuideMask';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import '@/bundles';
import firstHint from '../../bundles/game/prefabs/pop/FirstGuideNode';
import { openStage } from '../../tools/stage';
import { texts } from '../eyes';
import { Finger, tap } from '../finger';
import { steps } from '../time';

/** The centre of the guide's target button, a point just beside it, and another button. */
const AIM = { x: 475, y: 467 };
/**
 * The target is 200 wide around x 475 and so ends at 575; this point misses it by 5.
 */
const BESIDE = { x: 580, y: 467 };
const OTHER = { x: 175, y: 967 };
const HOLE = { wPos: AIM, size: { width: 200, height: 100 } };

/**
 * Positions count from the centre of the 750 x 1334 page: `aim` at (100, -200) is at (375 + 100,
 * 667 - 200) = (475, 467) in the world. `tab` is held to the bottom edge, which puts its centre at
 * y 70.
 */
const page = prefab(
  'page',
  { w: 750, h: 1334 },
  node('aim', { x: 100, y: -200, w: 200, h: 100 }, has(Button)),
  node('other', { x: -200, y: 300, w: 200, h: 100 }, has(Button)),
  node('tab', { w: 150, h: 140 }, has(Widget, { bottom: 0 })),
);

let below: Node;
/**
 * Replaced rather than emptied between taps. The listeners read the variable when they fire, so
 * they write to the current array.
 */
let heard: string[] = [];

beforeAll(async () => {
  openStage();
  await Promise.all(['resources', 'common'].map((name) => loadBundle(name)));
  vi.spyOn(TipMgr, 'showToast').mockImplementation(() => heard.push('toast'));
});

beforeEach(() => {
  GuideCtrl.cleanGuide();
  UIManager.getUIRoot().destroyAllChildren();
  below = UIManager.getUIRoot().addChild(instantiate(page));
  for (const button of below.children) button.on('click', () => heard.push(button.name));
});

/**
 * The step is spread last, so it can override the default callback, even with null. While there is
 * no overlay yet, two updates run before the promise is awaited.
 */
async function show(step: GuideStep, name = 'step'): Promise<void> {
  const shown = GuideCtrl.ShowGuide({ callBack: () => heard.push(name), ...step });
  if (!GuideCtrl.guideMask) await steps(2);
  await shown;
}

/** Returns who received each tap. */
async function taps(...places: Point[]): Promise<string[]> {
  const answers: string[] = [];
  for (const place of places) {
    heard = [];
    await tap(place);
    answers.push(heard.join());
  }
  return answers;
}

/**
 * A function, because `cleanGuide` runs before each test and the overlay must be looked up afresh.
 */
const mask = () => GuideCtrl.guideMask!;

describe('a step', () => {
  test('ignores taps while its hole closes in, then accepts one in the hole and unblocks the screen', async () => {
    await show(HOLE);
    // An empty answer means more than no callback: neither the button below nor the toast reacted.
    expect(await taps(AIM, OTHER)).toEqual(['', '']);
    await steps(30);
    // The hole ends at exactly the target's bounds, 475 - 100 = 375 and 467 - 50 = 417. The frame
    // is 43 wider and 40 taller around the same centre.
    const extents = [mask().MaskNode, mask().maskKuangNode].map((one) => one.getComponent(Size)!.worldBounds);
    expect(extents).toEqual([
      { x: 375, y: 417, width: 200, height: 100 },
      { x: 353.5, y: 397, width: 243, height: 140 },
    ]);
    expect(mask().shouZhiNode.active).toBe(true);
    // The first touch in the hole goes to the step alone; the button below hears only the next
    // one, when the overlay no longer blocks.
    expect(await taps(OTHER, BESIDE, AIM, AIM, OTHER)).toEqual(['toast', 'toast', 'step', 'aim', 'other']);
  });

  // The fingertip rests 10 inside the edge: 700 - 332 / 2 + 10 = 544 for the lower one, 70 + 332 /
  // 2 - 10 = 226 for the upper. At y 70 the lower edge would be at -96, off the screen.
  test.each([
    ['lower', 700, 544],
    ['upper', 70, 226],
  ])('touches a control at its %s edge, so that its price and caption stay visible', async (_, y, tip) => {
    await show({ wPos: { x: 375, y }, size: { width: 220, height: 332 }, noMaskTween: true });
    expect(mask().shouZhiNode.worldPosition).toEqual({ x: 375, y: tip });
  });

  // Each row gives the step, whether its hand is visible, and who receives taps at OTHER, AIM and
  // AIM again. A second 'step' means that the step outlived its completion, 'aim' that the touch
  // reached the button below, and '' that the touch was swallowed silently.
  test.each<[string, GuideStep, boolean, string[]]>([
    ['that stays', { ...HOLE, alwaysShow: true }, true, ['toast', 'step', 'step']],
    ['for a tap anywhere', { ...HOLE, btnIsMax: true }, true, ['step', 'aim', 'aim']],
    ['without a hand', { ...HOLE, justHideHand: true }, false, ['toast', 'step', 'aim']],
    ['with an open hole', { ...HOLE, isHideBtn: true }, false, ['toast', 'aim', 'aim']],
    ['without a callback', { ...HOLE, callBack: null }, true, ['toast', '', 'aim']],
    ['without a hole', {}, false, ['step', 'aim', 'aim']],
    ['with neither hole nor hand', { justHideHand: true }, false, ['toast', 'toast', 'toast']],
  ])('%s', async (_, step, hand, answers) => {
    await show(step);
    await steps(31);
    expect(mask().shouZhiNode.active).toBe(hand);
    expect(await taps(OTHER, AIM, AIM)).toEqual(answers);
  });

  test('is not completed by a finger that leaves the hole or went down during the previous step', async () => {
    await show({ ...HOLE, noMaskTween: true });
    // `taps` is not used here, so the record has to be emptied by hand.
    heard = [];
    await (await new Finger().down(AIM)).up(BESIDE);
    // This finger stays down while the second step replaces the first and its hole closes. Lifting
    // it inside the finished hole must complete neither step.
    const early = await new Finger().down(AIM);
    await show(HOLE, 'second');
    await steps(31);
    await early.up();
    expect(heard).toEqual([]);
  });

  test('that is delayed also blocks early taps on the control', async () => {
    await show({ ...HOLE, noMaskTween: true, delayShowBtnTime: 2 });
    // 110 updates are just short of the two seconds of the delay, and the next ten pass it.
    await steps(110);
    expect(await taps(AIM)).toEqual(['']);
    await steps(10);
    expect(await taps(AIM)).toEqual(['step']);
  });

  test.each<[string, GuideStep]>([
    ['closing hole', HOLE],
    ['delay', { ...HOLE, noMaskTween: true, delayShowBtnTime: 1 }],
    ['pause', {}],
  ])('leaves nothing of its %s to the next one', async (_, step) => {
    await show(step);
    await steps(10);
    await show({ wPos: OTHER, size: { width: 300, height: 120 }, noMaskTween: true, isHideBtn: true });
    // Longer than the 30 updates of a closing hole and the 60 of the delay, so anything left of
    // the previous step would have taken effect by now.
    await steps(90);
    expect(await taps(AIM, OTHER)).toEqual(['toast', 'other']);
    expect(mask().MaskNode.getComponent(Size)!.width).toBe(300);
  });

  test('shows only its own text, in a full-size bubble', async () => {
    await show({ sayRichStr: 'rich', sayNodePos: { x: 0, y: 300 } });
    // Replaces the first bubble after only five updates; the next one must be at full scale an
    // update later.
    await steps(5);
    await show({ sayStr: 'plain' });
    await steps(1);
    expect([texts(mask().node), mask().sayNode.scale]).toEqual([['plain'], 1]);
    await show(HOLE);
    // HOLE brings no text of its own, and a string set afterwards must not make the bubble appear.
    GuideCtrl.SetGuideMaskStr('unseen');
    expect(texts(mask().node)).toEqual([]);
  });
});

test('a step at a control follows it when the screen gets another size', async () => {
  onTestFinished(async () => {
    view.setPage(DESIGN.width, DESIGN.height);
    await steps(1);
  });
  below.getComponent(Size)!.setSize(view.width, view.height);
  pointAt(below.find('tab')!, () => heard.push('step'), 'text');
  await steps(40);
  const { y } = mask().sayNode.worldPosition;
  view.setPage(750, 1624);
  below.getComponent(Size)!.setSize(view.width, view.height);
  await steps(1);
  // The tab is 140 high and stays at the bottom, so the hand rests at 140 - 10 = 130, while the
  // bubble keeps its height.
  expect([mask().shouZhiNode.worldPosition, mask().sayNode.worldPosition.y]).toEqual([{ x: 375, y: 130 }, y]);
  // Without realigning, the tab would have kept its distance from the page's centre: 1624 / 2 -
  // 667 + 70 = 215. A touch there must miss.
  expect(await taps({ x: 375, y: 215 }, { x: 375, y: 70 })).toEqual(['toast', 'step']);
});

describe('while the overlay is loading', () => {
  test('the later of two steps is shown, on one overlay', async () => {
    // Both calls run up to their first await, so the second request arrives while the first is
    // loading. Only the second has its hole open at once; the closing hole of the first would
    // ignore the tap.
    await Promise.all([show(HOLE, 'first'), show({ ...HOLE, noMaskTween: true }, 'second')]);
    expect([UIManager.getUIGuide().children.length, await taps(AIM)]).toEqual([1, ['second']]);
  });

  test('hiding the guide cancels the step', async () => {
    const shown = show(HOLE);
    GuideCtrl.HideGuide();
    await shown;
    expect(await taps(OTHER)).toEqual(['other']);
  });

  test('if it fails to load, nothing is blocked and the next step retries', async () => {
    // Only one call fails; the next step gets the real loader again.
    vi.spyOn(ResLoader, 'loadRes').mockResolvedValueOnce(null);
    await show(HOLE);
    expect(await taps(OTHER)).toEqual(['other']);
    await show({ ...HOLE, noMaskTween: true });
    expect(await taps(AIM)).toEqual(['step']);
  });
});

describe('pointing hands', () => {
  async function point(parent: Node, isWillClickClose = false): Promise<Node> {
    let finger: Node;
    void GuideCtrl.ShowOneShou({
      parent,
      x: 5,
      y: 6,
      isWillClickClose,
      getFingerCallBack: (one) => (finger = one),
    });
    await steps(2);
    return finger!;
  }

  test('disappear at the next touch, even on a button, which still works', async () => {
    const finger = await point(below, true);
    expect([finger.parent, finger.position]).toEqual([below, { x: 5, y: 6 }]);
    // The order of the array matters: `finger.parent` is read after the tap has finished.
    expect([await taps(AIM), finger.parent]).toEqual([['aim'], null]);
  });

  test('are reused in order, without their previous listeners', async () => {
    await show({ ...HOLE, noMaskTween: true });
    const first = [await point(below, true), await point(below, true)];
    EventMgr.dispatchEvent(EVENT_TYPE.HideGuideShow);
    // The first hand is recycled explicitly after the event. The indices below show that it is
    // still handed out only once.
    GuideCtrl.RecycleOneShou(first[0]);
    expect(mask().shouZhiNode.activeInTree).toBe(true);
    GuideCtrl.HideGuide();
    const second = [await point(below), await point(below), await point(below)];
    await tap(AIM);
    // An index is the place among the earlier hands, and -1 means a new one. All three survive the
    // tap, although the two reused ones used to close at a touch.
    expect(second.map((one) => [first.indexOf(one), one.activeInTree])).toEqual([
      [0, true],
      [1, true],
      [-1, true],
    ]);
  });
});

test('the first hint slides its hand, and the touch that ends it reaches the battle', async () => {
  const hint = below.addChild(instantiate(firstHint));
  const xs: number[] = [];
  // The updates add up, so the hand is read after 0, 60, 150 and 210 of them.
  for (const updates of [0, 60, 90, 60]) {
    await steps(updates);
    xs.push(Math.round(hint.find('shouNode')!.x));
  }
  expect(xs).toEqual([150, 50, 150, 100]);
  expect([await taps(OTHER), hint.isValid]).toEqual([['other'], false]);
});
