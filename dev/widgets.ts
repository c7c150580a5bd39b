/** Every widget of the engine on one page, to be tried with a finger or a mouse. */
import {
  Button,
  Component,
  EditBox,
  handler,
  has,
  instantiate,
  Label,
  Layout,
  node,
  openScene,
  part,
  prefab,
  ProgressBar,
  ScrollView,
  Size,
  Slider,
  Sprite,
  step,
  Toggle,
  ToggleGroup,
  touches,
  tween,
  view,
  Widget,
  type Node,
  type Picture,
  type Prefab,
  type TouchKind,
} from '@/engine';
import { openKeyboard } from '@/engine/draw/keyboard';
import { openStage } from '@/engine/draw/stage';
import { COLORS, ui } from '../tools/art/ui';
import { pictureOf } from './shapes';

/**
 * The keys are the names by which pageOf picks its pictures. The shapes are only drawings here;
 * open() turns them into pictures before the page is built.
 */
const shapes = {
  panel: ui.panel(),
  ribbon: ui.plaster('mint'),
  start: ui.buttonL('sun'),
  second: ui.buttonL('sky'),
  off: ui.buttonL('off'),
  free: ui.buttonM('leaf'),
  freePressed: ui.buttonM('sun'),
  buy: ui.buttonS('leaf'),
  plain: ui.buttonM('sky'),
  close: ui.square('coral'),
  track: ui.track(),
  fill: ui.fill(),
  volume: ui.fill('#DDFBF1', '#2CC9B0', '#0E938C'),
  knob: ui.square('sky'),
  choice: ui.buttonS('off'),
  chosen: ui.buttonS('sun'),
  row: ui.goods(),
  item: ui.item('q2'),
  field: ui.currency(),
} as const;
type Shapes = Record<keyof typeof shapes, Picture>;

/**
 * The keys become the names of the toggle nodes, and Page.language shows them: choosing English
 * gives "language en".
 */
const LANGUAGES = { zh: '简体中文', hk: '繁体中文', en: 'English', ko: '한국어', ja: 'にほんご' };
/**
 * A name serves as the row's node name, its caption and the text of its purchase. The price comes
 * from the position: 100 for the first, 1200 for the twelfth.
 */
const GOODS = [
  '体力',
  '金币',
  '钻石',
  '银币',
  '螺丝',
  '广告券',
  '宝箱',
  '碎片',
  '药丸',
  '绷带',
  '针筒',
  '冰袋',
];

/** What the widgets of the prefab call. */
class Page extends Component {
  /**
   * Each key is both a field of this class and the name of a node in pageOf that has the component
   * given here.
   */
  static readonly parts = { said: Label, progress: ProgressBar, level: EditBox, list: ScrollView };
  /**
   * The fields are only declared, so the class emits no initializers that could overwrite the
   * parts with undefined.
   */
  declare said: Label;
  declare progress: ProgressBar;
  declare level: EditBox;
  declare list: ScrollView;

  /**
   * A handler without a text makes the label show the name of the tapped node, such as "start";
   * the shop's buttons pass their own text.
   */
  tell(from: Component, text: string): void {
    this.said.string = text || from.node.name;
  }

  language(toggle: Toggle): void {
    this.said.string = `language ${toggle.node.name}`;
  }

  volume(slider: Slider, name: string): void {
    this.said.string = `${name} ${Math.round(slider.progress * 100)} %`;
    // The bar is anchored at its left end, so a new width moves only the right end. At 0.6 it is
    // 228 wide, the width that pageOf gives it to match the slider's first value.
    slider.node.find('bar')!.getComponent(Size)!.width = 380 * slider.progress;
  }

  more(): void {
    // From the 0.4 at the start, taps lead to 0.6, 0.8 and 1, and the next one empties the bar.
    const to = this.progress.progress >= 1 ? 0 : this.progress.progress + 0.2;
    tween(this.progress).to(0.3, { progress: to }, { easing: 'quadOut' }).start();
  }

  go(): void {
    this.said.string = `level ${this.level.string}`;
  }

  top(): void {
    this.list.scrollToTop(0.2);
  }
}

/**
 * Without an ink the label gets null, which means no outline. The default y lifts the text a
 * little above the middle of its button.
 */
function words(text: string, fontSize: number, ink: string | undefined, y = 6) {
  return node('text', { y }, has(Label, { string: text, fontSize, outline: ink ?? null }));
}

function pageOf(p: Shapes): Prefab {
  const ink = (tone: keyof typeof COLORS) => COLORS[tone][3];
  // The page has two of these, so the knob's name includes the slider's, for part() to find the
  // right one. The bar and the track can share their names, because Page.volume searches only
  // below its own slider. The bar's x of -190 is half of the slider's 380, its left end.
  const volume = (name: string, y: number) =>
    node(
      name,
      { x: 60, y, w: 380, h: 40 },
      has(Slider, {
        progress: 0.6,
        handle: part(`${name}Knob`),
        slides: [handler('', Page, 'volume', name)],
      }),
      node('track', { w: 392, h: 34 }, has(Sprite, { picture: p.track })),
      node('bar', { x: -190, w: 228, h: 21, anchorX: 0 }, has(Sprite, { picture: p.volume })),
      node(`${name}Knob`, { scale: 0.7 }, has(Sprite, { picture: p.knob })),
      node('caption', { x: -265 }, has(Label, { string: name, fontSize: 25, color: '#2B1A52' })),
    );

  /** A row of the shop, and the list that holds as many as there are goods. */
  const row = (name: string, i: number) =>
    node(
      name,
      { w: 400, h: 110 },
      has(Sprite, { picture: p.row }),
      node('name', { x: -80, y: 4 }, has(Label, { string: name, fontSize: 27, color: '#2B1A52' })),
      node(
        'buy',
        { x: 115, y: 6 },
        has(Sprite, { picture: p.buy }),
        has(Button, { transition: 'scale', clicks: [handler('', Page, 'tell', `bought ${name}`)] }),
        words(`${(i + 1) * 100}`, 25, ink('leaf')),
      ),
    );
  // The column grows with its rows: 12 × 110, 11 gaps of 8 and 12 of padding make 1420, far more
  // than the 480 of the list, so there is something to scroll.
  const list = node(
    'list',
    { x: -115, y: -340, w: 420, h: 480 },
    has(ScrollView, { content: part('goods') }),
    node(
      'goods',
      { w: 420 },
      has(Layout, { kind: 'column', grow: true, spacingY: 8, paddingTop: 6, paddingBottom: 6 }),
      ...GOODS.map(row),
    ),
  );

  // The floor and the panel are pinned on four sides by their Widget, so their size of 1 × 1 is
  // only a start. They come first, to lie behind the rest. The 'off' button has no click handler
  // and is not interactable, to show that state.
  return prefab(
    'Canvas',
    {},
    has(Page),
    node(
      'floor',
      { w: 1, h: 1 },
      has(Sprite, { color: '#2FB5B0' }),
      has(Widget, { left: 0, right: 0, top: 0, bottom: 0 }),
    ),
    node(
      'panel',
      { w: 1, h: 1 },
      has(Sprite, { picture: p.panel }),
      has(Widget, { left: 20, right: 20, top: 60, bottom: 20 }),
    ),
    node(
      'ribbon',
      { w: 420, h: 98, angle: 1.5 },
      has(Sprite, { picture: p.ribbon }),
      has(Widget, { top: 14 }),
      words('控件', 48, ink('mint'), 4),
    ),
    node('said', { y: 500 }, has(Label, { string: 'Tap something', fontSize: 27, color: '#2B1A52' })),
    node(
      'buttons',
      { y: 410, w: 680, h: 120 },
      has(Layout, { align: 'center', spacingX: 14 }),
      node(
        'start',
        {},
        has(Sprite, { picture: p.start }),
        has(Button, { transition: 'scale', clicks: [handler('', Page, 'tell')] }),
        words('开始', 42, ink('sun')),
      ),
      node(
        'second',
        {},
        has(Sprite, { picture: p.second }),
        has(Button, { transition: 'scale', clicks: [handler('', Page, 'tell')] }),
        words('确认', 42, ink('sky')),
      ),
      node(
        'off',
        {},
        has(Sprite, { picture: p.off }),
        has(Button, { interactable: false }),
        words('未解锁', 42, ink('off')),
      ),
    ),
    node(
      'ToggleGroup',
      { y: 305, w: 680, h: 70 },
      has(Layout, { align: 'center', spacingX: 8 }),
      has(ToggleGroup, { choices: [handler('', Page, 'language')] }),
      ...Object.entries(LANGUAGES).map(([code, name]) =>
        node(
          code,
          {},
          has(Sprite, { picture: p.choice }),
          has(Toggle, { transition: 'scale', mark: part(`${code}Chosen`) }),
          node(`${code}Chosen`, {}, has(Sprite, { picture: p.chosen })),
          words(name, 21, ink('off'), 4),
        ),
      ),
    ),
    volume('sound', 225),
    volume('music', 150),
    node(
      'progressRow',
      { y: 65, w: 680, h: 90 },
      has(Layout, { align: 'center', spacingX: 20 }),
      node(
        'progress',
        { w: 290, h: 38 },
        has(Sprite, { picture: p.track }),
        has(ProgressBar, { bar: part('done', Sprite), progress: 0.4 }),
        node('done', { x: -141, y: 2, w: 282, h: 26, anchorX: 0 }, has(Sprite, { picture: p.fill })),
      ),
      node(
        'more',
        {},
        has(Sprite, { picture: p.free }),
        has(Button, { transition: 'color', clicks: [handler('', Page, 'more')] }),
        words('+20 %', 31, ink('leaf')),
      ),
      node(
        'top',
        {},
        has(Sprite, { picture: p.plain }),
        has(Button, { transition: 'scale', clicks: [handler('', Page, 'top')] }),
        words('顶部', 31, ink('sky')),
      ),
    ),
    list,
    node(
      'side',
      { x: 225, y: -340, w: 200, h: 480 },
      has(Layout, { kind: 'column', align: 'center', spacingY: 16 }),
      node(
        'level',
        { w: 190, h: 54 },
        has(Sprite, { picture: p.field }),
        has(EditBox, {
          label: part('typed', Label),
          prompt: part('prompt', Label),
          digitsOnly: true,
          maxLength: 3,
        }),
        node('typed', { y: 2 }, has(Label, { fontSize: 27 })),
        node('prompt', { y: 2 }, has(Label, { string: '关卡', fontSize: 25, color: '#8FEBD6' })),
      ),
      node(
        'go',
        {},
        has(Sprite, { picture: p.plain }),
        has(Button, { transition: 'scale', clicks: [handler('', Page, 'go')] }),
        words('前往', 31, ink('sky')),
      ),
      node('item', {}, has(Sprite, { picture: p.item }), words('拖', 31, ink('q2'))),
    ),
    node(
      'close',
      {},
      has(Sprite, { picture: p.close }),
      has(Button, { transition: 'scale', clicks: [handler('', Page, 'tell')] }),
      has(Widget, { right: 8, top: 40 }),
    ),
  );
}

/** An item that follows its finger and returns. */
function makeDraggable(item: Node): void {
  // A high index makes the item the last of its siblings, so it is drawn over them while it is
  // dragged.
  item.on('touchstart', () => (item.siblingIndex = 999));
  // Touches come in the page's coordinates, so the world position is set and not the one relative
  // to the parent.
  item.on('touchmove', (touch) => (item.worldPosition = touch.position));
  // The way back is in the parent's coordinates, unlike the drag, so it leads to the same spot of
  // the side column wherever the item was dropped.
  const back = () => tween(item).to(0.3, { x: 0, y: -120 }, { easing: 'backOut' }).start();
  item.on('touchend', back);
  // A touch can also end by being cancelled; without this line the item would stay where it was at
  // that moment.
  item.on('touchcancel', back);
}

/**
 * Passes one kind of pointer event on to the engine's touches. A mouse that moves without a
 * pressed button sends its moves too.
 */
function feed(canvas: HTMLCanvasElement, type: keyof HTMLElementEventMap, kind: TouchKind): void {
  canvas.addEventListener(type, (event) => {
    const { pointerId, offsetX, offsetY } = event as PointerEvent;
    // With the pointer captured, its moves and its release still reach the canvas when it leaves
    // it. Otherwise a drag that ends outside would never get its end.
    if (kind === 'start') canvas.setPointerCapture(pointerId);
    // The browser counts y downwards in CSS pixels, the engine upwards in its own units. At a
    // scale of 0.5 and a height of 1334, an offsetY of 100 becomes 1334 - 200 = 1134. The
    // pointer's id keeps several fingers apart.
    touches.feed(kind, pointerId, offsetX / view.scale, view.height - offsetY / view.scale);
  });
}

async function open(): Promise<void> {
  const canvas = document.querySelector('canvas')!;
  // The page's size comes first, because the listeners below and the layout of the scene depend on
  // the view.
  view.setPage(innerWidth, innerHeight);
  const draw = await openStage(canvas);
  openKeyboard(canvas);
  feed(canvas, 'pointerdown', 'start');
  feed(canvas, 'pointermove', 'move');
  feed(canvas, 'pointerup', 'end');
  feed(canvas, 'pointercancel', 'cancel');
  // The position is turned over like that of a touch, but the deltas are only scaled, so deltaY
  // stays positive for scrolling down.
  canvas.addEventListener('wheel', ({ offsetX, offsetY, deltaX, deltaY }) => {
    const { scale, height } = view;
    touches.turnWheel(offsetX / scale, height - offsetY / scale, deltaX / scale, deltaY / scale);
  });
  // The shapes are decoded side by side, and each picture stays paired with its name. If one
  // fails, the error ends open() before there is a scene.
  const made = await Promise.all(
    Object.entries(shapes).map(async ([name, shape]) => [name, await pictureOf(shape)] as const),
  );
  // Object.fromEntries loses the exact keys, so the cast restores them; it holds because the names
  // come from shapes itself.
  const scene = openScene(instantiate(pageOf(Object.fromEntries(made) as Shapes)));
  makeDraggable(scene.find('item')!);
  // The next frame is requested only after the step has finished and been drawn, so two steps
  // never overlap, even if one takes longer than a frame.
  const refresh = async (): Promise<void> => {
    await step();
    draw();
    requestAnimationFrame(() => void refresh());
  };
  void refresh();
}
void open();
