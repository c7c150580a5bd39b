import { frames } from '../frames';
import { hostEvents } from '../host';
import { view } from '../view';
import { areaIn } from './area';
import { openKeyboard } from './keyboard';
import { Loop } from './loop';
import { listenTo } from './pointers';
import { Sharpness } from './sharpness';
import { Stage } from './stage';

/** Fits the canvas into its container, and the view to the canvas. */
function fit(container: HTMLElement, canvas: HTMLCanvasElement): void {
  const { clientWidth, clientHeight } = container;
  const area = areaIn(clientWidth, clientHeight);
  // Round to whole device pixels, or the canvas would be slightly blurred.
  const whole = (length: number) => Math.floor(length * devicePixelRatio) / devicePixelRatio;
  const [width, height] = [whole(area.width), whole(area.height)];
  Object.assign(canvas.style, { width: `${width}px`, height: `${height}px` });
  container.classList.toggle('framed', area.framed);
  // The container's padding holds the safe-area insets. They only matter where the canvas reaches into them.
  const covers = getComputedStyle(container);
  const under = (padding: string, free: number) => Math.max(0, parseFloat(padding) - free / 2);
  view.setPage(width, height, {
    left: under(covers.paddingLeft, clientWidth - width),
    right: under(covers.paddingRight, clientWidth - width),
    top: under(covers.paddingTop, clientHeight - height),
    bottom: under(covers.paddingBottom, clientHeight - height),
  });
}

/** Disables context menus, zooming and selection, so that the page behaves like an app. CSS does the rest. */
function disableBrowserGestures(): void {
  const prevent = (event: Event) => event.preventDefault();
  for (const type of ['contextmenu', 'dragstart', 'gesturestart', 'dblclick']) {
    document.addEventListener(type, prevent);
  }
  document.addEventListener('wheel', prevent, { passive: false });
  document.addEventListener('touchmove', prevent, { passive: false });
}

/** A hidden page may never run again, so the event is emitted synchronously to let saves finish. */
function watch(): void {
  let hidden = document.hidden;
  const setHidden = (now: boolean) => {
    if (now === hidden) return;
    hidden = now;
    hostEvents.emit(now ? 'hide' : 'show');
  };
  document.addEventListener('visibilitychange', () => setHidden(document.hidden));
  addEventListener('pagehide', () => setHidden(true));
  addEventListener('pageshow', () => setHidden(document.hidden));
  addEventListener('storage', () => hostEvents.emit('stored'));
}

/** Sets up the canvas, touch and keyboard input, and starts the main loop. */
export async function openPage(): Promise<Loop> {
  const container = document.querySelector<HTMLElement>('#stage')!;
  const canvas = container.querySelector('canvas')!;
  const sharpness = new Sharpness();
  fit(container, canvas);
  const stage = await Stage.open(canvas);
  const refit = () => {
    fit(container, canvas);
    stage.fit(Math.min(devicePixelRatio, sharpness.limit));
  };
  refit();
  new ResizeObserver(refit).observe(container);
  // Browser zoom changes the pixel ratio without resizing the container.
  addEventListener('resize', refit);
  disableBrowserGestures();
  watch();
  listenTo(canvas);
  container.addEventListener('pointerdown', ({ target, button }) => {
    if (target === container && button === 0) hostEvents.emit('pressedBeside');
  });
  openKeyboard(canvas);
  const loop = new Loop((seconds) => {
    stage.draw();
    // A frame rate that the game has lowered itself says nothing about the device's speed.
    if (frames.rate >= 59 && sharpness.count(seconds, devicePixelRatio)) refit();
  });
  loop.start();
  return loop;
}
