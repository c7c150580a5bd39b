/*
 * Draws the pictures of the widget screen, opens the screen in the page and makes its grid items
 * draggable. Pictures and page are prepared side by side, and the scene is built once both are
 * ready.
 */
import { instantiate, Layout, openScene, stopTweens, tween, type Node } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openPage } from '@/engine/draw/page';
import { floor } from '../art/floors';
import { ui } from '../art/ui';
import { FONTS } from '../looks/fonts';
import { drawn, icon, shape } from '../looks/pictures';
import { widgetScreen } from './screen';

/** Goods of the list, in its order. */
const ICONS = [
  ...['26a1', '1fa99', '1f48e', '1f48a', '1fa79', '1f489'],
  ...['1f4e6', '1f381', '1f321-fe0f', '1faa5', '1f9ca', '1fa7a'],
];

/**
 * The keys must match the Pictures interface in screen.ts. The drawings start together when the
 * object is built and are awaited together below.
 */
async function pictures() {
  const all = {
    floor: drawn(floor('mint'), 750, 1334),
    panel: shape(ui.panel()),
    plaster: shape(ui.plaster('mint')),
    close: shape(ui.square('coral')),
    sun: shape(ui.buttonL('sun')),
    sky: shape(ui.buttonL('sky')),
    off: shape(ui.buttonL('off')),
    leaf: shape(ui.buttonM('leaf')),
    more: shape(ui.buttonM('sky')),
    small: shape(ui.buttonS('leaf')),
    choice: shape(ui.buttonS('off')),
    chosen: shape(ui.buttonS('sun')),
    track: shape(ui.track()),
    fill: shape(ui.fill()),
    volume: shape(ui.fill('#DDFBF1', '#2CC9B0', '#0E938C')),
    knob: shape(ui.square('sky')),
    tray: shape(ui.tray()),
    card: shape(ui.panel()),
    item: drawn(ui.item('q2').svg, 112, 117),
    field: shape(ui.currency()),
  };
  const shapes = await Promise.all(
    Object.entries(all).map(async ([name, picture]) => [name, await picture] as const),
  );
  // The goods keep the order of ICONS, because the screen pairs them with its names by index.
  return {
    ...(Object.fromEntries(shapes) as Record<keyof typeof all, Awaited<(typeof all)['floor']>>),
    goods: await Promise.all(ICONS.map((name) => icon(name, 70))),
  };
}

/** An item that follows its finger and flies home. */
function makeDraggable(item: Node): void {
  // Read once, before any drag, as the place to return to. It is relative to the parent, while
  // dragging sets the world position.
  const home = item.position;
  item.on('touchmove', (touch) => (item.worldPosition = touch.position));
  // An item can be caught while it flies home. Without this, the tween and the finger would both
  // move it.
  item.on('touchstart', () => stopTweens(item));
  const fly = () => tween(item).to(0.3, { x: home.x, y: home.y }, { easing: 'backOut' }).start();
  item.on('touchend', fly);
  // A cancelled touch has no touchend, so the item would otherwise stay where it was left.
  item.on('touchcancel', fly);
}

useFonts(FONTS);
const [shown] = await Promise.all([pictures(), openPage()]);
const scene = openScene(instantiate(widgetScreen(shown)));
// Must run before makeDraggable, which takes each item's current position as its home.
scene.find('side')!.getComponent(Layout)!.updateLayout();
for (const item of scene.find('items')!.children) makeDraggable(item);
