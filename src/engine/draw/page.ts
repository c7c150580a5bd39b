import { frames } from '../frames';
import { hostEvents } from '../host';
import { view } from '../view';
import { areaIn } from './area';
import { openKeyboard } from './keyboard';
import { Loop } from './loop';
import { listenTo } from './pointers';
import { Sharpness } from './sharpness';
import { Stage } from './stage';

/** Fits the canvas into its room on the page, and the view to the canvas. */
function fit(room: HTMLElement, canvas: HTMLCanvasElement): void {
  const { clientWidth, clientHeight } = room;
  const area = areaIn(clientWidth, clientHeight);
  // Whole device pixels, or every picture would be blurred a little.
  const whole = (length: number) => Math.floor(length * devicePixelRatio) / devicePixelRatio;
  const [width, height] = [whole(area.width), whole(area.height)];
  Object.assign(canvas.style, { width: `${width}px`, height: `${height}px` });
  room.classList.toggle('framed', area.framed);
  // The room's padding is what a notch or a home bar covers; only a canvas that reaches there lies below it.
  const covers = getComputedStyle(room);
  const under = (padding: string, free: number) => Math.max(0, parseFloat(padding) - free / 2);
  view.setPage(width, height, {
    left: under(covers.paddingLeft, clientWidth - width),
    right: under(covers.paddingRight, clientWidth - width),
    top: under(covers.paddingTop, clientHeight - height),
    bottom: under(covers.paddingBottom, clientHeight - height),
  });
}

/** What a browser does to a page and an app never does: menus, zoom, selection. The style sheet does the rest. */
function stayStill(): void {
  const prevent = (event: Event) => event.preventDefault();
  for (const type of ['contextmenu', 'dragstart', 'gesturestart', 'dblclick']) {
    document.addEventListener(type, prevent);
  }
  document.addEventListener('wheel', prevent, { passive: false });
  document.addEventListener('touchmove', prevent, { passive: false });
}

/** The page may be gone for good once it is hidden, so whoever saves must hear of it at once. */
function watch(): void {
  let hidden = document.hidden;
  const tell = (now: boolean) => {
    if (now === hidden) return;
    hidden = now;
    hostEvents.emit(now ? 'hide' : 'show');
  };
  document.addEventListener('visibilitychange', () => tell(document.hidden));
  addEventListener('pagehide', () => tell(true));
  addEventListener('pageshow', () => tell(document.hidden));
  addEventListener('storage', () => hostEvents.emit('stored'));
}

/** Opens the game's page: its canvas in the middle of the window, fingers and keyboard, and the loop. */
export async function openPage(): Promise<Loop> {
  const room = document.querySelector<HTMLElement>('#room')!;
  const canvas = room.querySelector('canvas')!;
  const sharpness = new Sharpness();
  fit(room, canvas);
  const stage = await Stage.open(canvas);
  const refit = () => {
    fit(room, canvas);
    stage.fit(Math.min(devicePixelRatio, sharpness.limit));
  };
  refit();
  new ResizeObserver(refit).observe(room);
  // The browser's own zoom changes the pixels and not the room.
  addEventListener('resize', refit);
  stayStill();
  watch();
  listenTo(canvas);
  openKeyboard(canvas);
  const loop = new Loop((seconds) => {
    stage.draw();
    // A frame rate that the game itself has lowered says nothing about the device.
    if (frames.rate >= 59 && sharpness.count(seconds, devicePixelRatio)) refit();
  });
  loop.start();
  return loop;
}
