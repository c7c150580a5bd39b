import { instantiate, openScene, step, touches, tween, view, type Node, type TouchKind } from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openKeyboard } from '@/engine/draw/keyboard';
import { openStage } from '@/engine/draw/stage';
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
    card: shape(ui.goods()),
    item: shape(ui.item('q2')),
    field: shape(ui.currency()),
  };
  const shapes = await Promise.all(
    Object.entries(all).map(async ([name, picture]) => [name, await picture] as const),
  );
  return {
    ...(Object.fromEntries(shapes) as Record<keyof typeof all, Awaited<(typeof all)['floor']>>),
    goods: await Promise.all(ICONS.map((name) => icon(name, 70))),
  };
}

/** An item that follows its finger and flies home. */
function makeDraggable(item: Node): void {
  item.on('touchmove', (touch) => (item.worldPosition = touch.position));
  const home = { x: 0, y: 0 };
  item.on('touchstart', () => Object.assign(home, item.position));
  const fly = () => tween(item).to(0.3, home, { easing: 'backOut' }).start();
  item.on('touchend', fly);
  item.on('touchcancel', fly);
}

function listen(canvas: HTMLCanvasElement): void {
  const kinds: [keyof HTMLElementEventMap, TouchKind][] = [
    ['pointerdown', 'start'],
    ['pointermove', 'move'],
    ['pointerup', 'end'],
    ['pointercancel', 'cancel'],
  ];
  for (const [type, kind] of kinds) {
    canvas.addEventListener(type, (event) => {
      const { pointerId, offsetX, offsetY } = event as PointerEvent;
      if (kind === 'start') canvas.setPointerCapture(pointerId);
      const unit = view.width / canvas.clientWidth;
      touches.feed(kind, pointerId, offsetX * unit, view.height - offsetY * unit);
    });
  }
  canvas.addEventListener('wheel', ({ offsetX, offsetY, deltaX, deltaY }) => {
    const unit = view.width / canvas.clientWidth;
    touches.turnWheel(offsetX * unit, view.height - offsetY * unit, deltaX * unit, deltaY * unit);
  });
}

const canvas = document.querySelector('canvas')!;
useFonts(FONTS);
view.setPage(innerWidth * devicePixelRatio, innerHeight * devicePixelRatio);
const scene = openScene(instantiate(widgetScreen(await pictures())));
makeDraggable(scene.find('item')!);
const draw = await openStage(canvas);
openKeyboard(canvas);
listen(canvas);

async function refresh(): Promise<void> {
  await step();
  draw();
  requestAnimationFrame(() => void refresh());
}
void refresh();
