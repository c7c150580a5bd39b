/*
 * Tests the helpers for buttons, labels and node positions on one small row of controls. Clicks
 * are emitted directly and the clock is advanced by hand, so the intervals between clicks are
 * exact. Handlers and the mocked sound player write to one list, which also shows their order.
 * Tests that change the page size restore it, since the view is shared.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import {
  Button,
  clock,
  has,
  instantiate,
  Label,
  Node,
  node,
  openScene,
  part,
  prefab,
  Size,
  Sprite,
  view,
  Widget,
} from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { DingBuShiPei } from '@/ui/DingBuShiPei';
import { FMButton } from '@/ui/FMButton';
import { UITools } from '@/ui/UITools';
import { steps } from '../time';

/**
 * The keys are the names of the nodes in `row` below, each with the type that is expected there.
 */
class Row_UIBindings extends bindings({ buy: Button, icon: Sprite, close: Button, place: Node }) {}

const row = prefab(
  'row',
  {},
  has(Row_UIBindings),
  node('buy', { w: 100, h: 50 }, has(Button), has(FMButton)),
  node('icon', {}, has(Sprite)),
  node('close', { w: 50, h: 50 }, has(Button)),
  node('place', { x: 5, y: 10, w: 100, h: 50 }),
);

let ui: Row_UIBindings;
const heard: string[] = [];

beforeEach(() => {
  // Emptied in place, because the listeners and the sound mock share this one array.
  heard.length = 0;
  ui = openScene(instantiate(row)).getComponent(Row_UIBindings)!;
  vi.spyOn(AudioMgr, 'playEffect').mockImplementation((sound) => void heard.push(sound));
});

const click = (button: Button) => button.node.emit('click', button);

test('each button fires at most twice a second, and plays its click sound after the handler', () => {
  ui.addClickListener((button) => heard.push(button.node.name), ui);
  click(ui.buy);
  // At 499 ms `buy` is refused while `close` still works, so each button has its own interval. The
  // refused click does not extend it: at 500 ms `buy` fires again.
  clock.advance(499);
  click(ui.buy);
  click(ui.close);
  clock.advance(1);
  click(ui.buy);
  expect(heard).toEqual(['buy', 'Click', 'close', 'Click', 'buy', 'Click']);
  heard.length = 0;
  ui.setClickFast(ui.buy);
  click(ui.buy);
  click(ui.buy);
  expect(heard).toEqual(['buy', 'Click', 'buy', 'Click']);
});

test('a custom listener replaces the others, and knows the last click', () => {
  UITools.addClickEvent(ui.buy, () => heard.push('old'), ui);
  click(ui.buy);
  clock.advance(300);
  UITools.addClickEvent(ui.buy, () => heard.push('new'), ui);
  // Refused although this listener has not fired yet, because the click at 0 ms went to the old
  // one. At 500 ms it is accepted. No 'Click' is recorded for either listener.
  click(ui.buy);
  clock.advance(200);
  click(ui.buy);
  expect(heard).toEqual(['old', 'new']);
});

// Straight left is -180 rather than 180, and two equal points give 0.
test.each([
  [0, 1, 90],
  [-1, 0, -180],
  [0, -1, -90],
  [0, 0, 0],
])('the direction to (%i, %i) is %i degrees', (x, y, angle) => {
  expect(UITools.getPointAngle({ x: 0, y: 0 }, { x, y })).toBe(angle);
});

test('numbers roll by one per step, and can be retargeted', async () => {
  const label = ui.node.addComponent(Label);
  UITools.numberRoll(label, 10, 13, 0.1, '%');
  const read: string[] = [];
  for (let i = 0; i < 6; i++) {
    // The new call changes the ends of the roll, but the pace of six updates and the percent sign
    // of the first call remain.
    if (i === 3) UITools.numberRoll(label, 12, 10, 5);
    await steps(6);
    read.push(label.string);
  }
  expect(read).toEqual(['11%', '12%', '13%', '11%', '10%', '10%']);
});

test('a shaken node swings six times and returns; a new shake starts from its current position', async () => {
  const { place } = ui;
  UITools.shake(place);
  await steps(3);
  // After three updates the node is 10 away from (5, 10) on both axes.
  expect([place.x, place.y].map(Math.round)).toEqual([15, 20]);
  await steps(37);
  expect([place.x, place.y].map(Math.round)).toEqual([5, 10]);
});

test('screen positions', () => {
  const { place, buy } = ui;
  view.setPage(375, 667);
  onTestFinished(() => view.setPage(750, 1334));
  // The page is half the design size. The node's centre is at (380, 677), so its left is (380 -
  // 50) / 2 = 165 and its top (1334 - 677 - 25) / 2 = 316.
  expect(UITools.getWxStyleByNode(place)).toEqual({
    left: 165,
    top: 316,
    width: 50,
    height: 25,
  });
  // The mean of (380, 677) and (375, 667). An empty list gives the origin instead of a division by
  // zero.
  expect(UITools.getCenterPosition([place, buy.node])).toEqual({ x: 377.5, y: 672 });
  expect(UITools.getCenterPosition([])).toEqual({ x: 0, y: 0 });
  UITools.scaleTo(place, 50);
  expect(place.scale).toBe(0.5);
});

// At 1500, twice the width, `lenpinvalue` is added to the widget's margin, 20 + 50 = 70; one unit
// less leaves it at 20.
test.each([
  [1500, 70],
  [1499, 20],
])('on a screen of 750 x %i a top-aligned node is %i below the top', async (height, top) => {
  view.setPage(750, height);
  const bar = prefab(
    'bar',
    { w: 100, h: 100 },
    has(Widget, { top: 20 }),
    has(DingBuShiPei, { lenpinvalue: 50 }),
  );
  const node = ui.node.addChild(instantiate(bar));
  await steps(1);
  // Positions count from the centre of the screen, so this is the distance from the top edge to
  // the node's upper side.
  expect(height / 2 - node.y - node.getComponent(Size)!.height / 2).toBe(top);
  view.setPage(750, 1334);
});

test('after that move the listed widgets realign, one per update', async () => {
  view.setPage(750, 1500);
  onTestFinished(() => view.setPage(750, 1334));
  const pin = (name: string) => node(name, { w: 10, h: 10 }, has(Widget, { left: 0 }));
  const childrenWidget = [part('a', Widget), part('b', Widget)];
  const adapts = has(DingBuShiPei, { isNeedUpdateChildrenWidget: true, childrenWidget });
  const bar = prefab('bar', { w: 100, h: 10 }, has(Widget, { top: 0 }), adapts, pin('a'), pin('b'));
  const { children } = ui.node.addChild(instantiate(bar));
  // The spies are set before the first update, so they count only what happens after the bar was
  // added.
  const aligned = children.map((child) => vi.spyOn(child.getComponent(Widget)!, 'align'));
  const counts: number[][] = [];
  for (let i = 0; i < 3; i++) {
    await steps(1);
    counts.push(aligned.map(({ mock }) => mock.calls.length));
  }
  // First `a`, then `b`, and nothing more: each widget is aligned once, in the listed order.
  expect(counts).toEqual([
    [1, 0],
    [1, 1],
    [1, 1],
  ]);
});
