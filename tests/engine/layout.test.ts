/*
 * Checks how `Layout` places and sizes children and how `Widget` ties nodes to the edges of their
 * parent. Positions are centres measured from the centre of the parent, with y pointing up.
 * Changes normally take effect in the next `step`; attaching a screen, `updateLayout` and `align`
 * act at once.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  Component,
  has,
  instantiate,
  Layout,
  node,
  Node,
  openScene,
  prefab,
  Size,
  step,
  view,
  Widget,
  world,
  type Props,
} from '@/engine';

beforeEach(() => world.destroyAllChildren());
// The view is shared by all tests, and two of them change its page.
afterEach(() => view.setPage(750, 1334, { left: 0, top: 0, right: 0, bottom: 0 }));

/** Boxes of 100 x 60 in a container of 350 x 200. */
function container(count: number, props: Props<Layout>): Node {
  const root = new Node('container');
  root.addComponent(Size).setSize(350, 200);
  Object.assign(root.addComponent(Layout), props);
  for (let i = 0; i < count; i++) {
    root
      .addChild(new Node(`item${i}`))
      .addComponent(Size)
      .setSize(100, 60);
  }
  return world.addChild(root);
}

/**
 * Hidden children are skipped, as the layout gives them no place.
 */
const places = (root: Node) => root.children.filter((one) => one.active).map(({ x, y }) => [x, y]);
const sizeOf = (root: Node) => {
  const { width, height } = root.getComponent(Size)!;
  return [width, height];
};

// In the first row the container starts at -175, so 5 of padding and half an item give -120, and
// each further item adds 100 + 10. The growing row needs 300 + 20 + 20, or 340. In the last grid a
// padding of 100 leaves 250, enough for two columns; the area left is centred on 50, which is also
// where the single item of the last line goes.
test.each<[string, Props<Layout>, number[][], number[]]>([
  [
    'a row from the left',
    { spacingX: 10, paddingLeft: 5 },
    [
      [-120, 0],
      [-10, 0],
      [100, 0],
    ],
    [350, 200],
  ],
  [
    'a row in the middle',
    { align: 'center' },
    [
      [-100, 0],
      [0, 0],
      [100, 0],
    ],
    [350, 200],
  ],
  [
    'a row that grows',
    { grow: true, spacingX: 10, paddingRight: 20 },
    [
      [-120, 0],
      [-10, 0],
      [100, 0],
    ],
    [340, 200],
  ],
  [
    'a column',
    { kind: 'column', spacingY: 5, paddingTop: 10 },
    [
      [0, 60],
      [0, -5],
      [0, -70],
    ],
    [350, 200],
  ],
  [
    'a column that grows',
    { kind: 'column', grow: true },
    [
      [0, 60],
      [0, 0],
      [0, -60],
    ],
    [350, 180],
  ],
  [
    'a grid',
    { kind: 'grid', columns: 2, spacingX: 10, spacingY: 20 },
    [
      [-125, 70],
      [-15, 70],
      [-125, -10],
    ],
    [350, 200],
  ],
  [
    'a grid as wide as fits',
    { kind: 'grid', paddingLeft: 100, align: 'center', grow: true },
    [
      [0, 30],
      [100, 30],
      [50, -30],
    ],
    [350, 120],
  ],
])('%s', async (_, props, expected, size) => {
  const root = container(3, props);
  await step();
  expect([places(root), sizeOf(root)]).toEqual([expected, size]);
});

test('hidden children take no space; a tween can move a child until the layout changes', async () => {
  const root = container(3, {});
  await step();
  const [first, second] = root.children;
  // Nothing the layout depends on changes here, so it must not pull the child back.
  second.x = 77;
  await step();
  expect(second.x).toBe(77);
  first.active = false;
  await step();
  expect(places(root)).toEqual([
    [-125, 0],
    [-25, 0],
  ]);
  root.getComponent(Layout)!.enabled = false;
  first.active = true;
  await step();
  // With the layout disabled, the returning child no longer pushes its neighbour to -25.
  expect(second.x).toBe(-125);
});

test("an outer layout uses its inner layouts' new sizes, immediately on request", async () => {
  const outer = container(0, { kind: 'column', grow: true });
  // `container` attaches each inner layout to the world first; `addChild` then moves it into the
  // outer one.
  for (const rows of [1, 2]) outer.addChild(container(rows, { kind: 'column', grow: true }));
  // The inner heights, 60 and 120, have to be known before the outer one can grow to 180.
  outer.getComponent(Layout)!.updateLayout();
  expect([sizeOf(outer), places(outer)]).toEqual([
    [350, 180],
    [
      [0, 60],
      [0, -30],
    ],
  ]);
  // The first inner layout grows to 160, so the outer one must follow to 280 although none of its
  // own children was added or removed.
  outer.children[0].addChild(new Node('more')).addComponent(Size).setSize(100, 100);
  await step();
  expect([sizeOf(outer), places(outer)]).toEqual([
    [350, 280],
    [
      [0, 60],
      [0, -80],
    ],
  ]);
});

/** Records its position in every lifecycle hook. */
class Witness extends Component {
  seen: number[] = [];
  override onEnable(): void {
    this.seen.push(this.node.y, this.node.parent!.getComponent(Size)!.height);
  }
}

/**
 * The root starts at 10 x 10 and the list at 1 x 1, so right results show that parents are
 * stretched before their children are aligned. Two opposite edges stretch a node; a single one
 * only moves it.
 */
const screen = prefab(
  'screen',
  { w: 10, h: 10 },
  has(Widget, { left: 0, right: 0, top: 0, bottom: 0 }),
  node('bar', { w: 300, h: 100 }, has(Widget, { top: 20 }), has(Witness)),
  node('list', { w: 1, h: 1 }, has(Widget, { left: 10, right: 30, top: 120, bottom: 80 })),
  node('corner', { w: 50, h: 50 }, has(Widget, { right: 0, bottom: 0, bleeds: true })),
);

test('edge alignment applies as soon as a screen is attached, and follows the view', async () => {
  const root = instantiate(screen);
  openScene(new Node('Canvas')).addChild(root);
  const [bar, list, corner] = root.children;
  // Half of 1334 less 20 and half the bar gives 597. The hook already sees this and the parent's
  // full height, so alignment comes before `onEnable`.
  expect(bar.getComponent(Witness)!.seen).toEqual([597, 1334]);
  expect([places(root), sizeOf(list)]).toEqual([
    [
      [0, 597],
      [-10, -20],
      [350, -642],
    ],
    [710, 1134],
  ]);
  // A page of 375 x 800 is scaled to a width of 750, which makes the view 1600 high and puts the
  // bar at 800 - 20 - 50.
  view.setPage(375, 800);
  await step();
  expect([bar.y, corner.y]).toEqual([730, -775]);
  // When shown again, the bar returns to its aligned position.
  bar.y = 0;
  root.active = false;
  root.active = true;
  expect(bar.y).toBe(730);
  // With both edges set the bar would be stretched like the list, so the top is released first.
  bar.getComponent(Widget)!.top = null;
  bar.getComponent(Widget)!.bottom = 0;
  bar.getComponent(Widget)!.align();
  expect(bar.y).toBe(-750);
});

test('safe-area insets move only edge-aligned nodes', async () => {
  view.setPage(750, 1334, { left: 0, top: 60, right: 0, bottom: 34 });
  const root = instantiate(screen);
  openScene(new Node('Canvas')).addChild(root);
  const [bar, list, corner] = root.children;
  // The bar moves down by the inset of 60, and the list loses 60 + 34 in height. The root keeps
  // the full page, and the corner stays because it bleeds.
  expect([sizeOf(root), bar.y, sizeOf(list), corner.y]).toEqual([[750, 1334], 537, [710, 1040], -642]);
  // Inside a panel in the middle of the screen nothing is near an edge.
  const panel = root.addChild(new Node('panel'));
  panel.addComponent(Size).setSize(600, 800);
  panel.addChild(bar);
  await step();
  expect(bar.y).toBe(330);
});
