/** Every widget of the engine on one screen, written as the game's screens are. */
import {
  Button,
  Component,
  EditBox,
  handler,
  has,
  Label,
  Layout,
  Mask,
  node,
  part,
  prefab,
  ProgressBar,
  ScrollView,
  Size,
  Slider,
  Sprite,
  Toggle,
  ToggleGroup,
  tween,
  Widget,
  type Handler,
  type NodeSpec,
  type Picture,
  type Place,
  type Prefab,
} from '@/engine';

/**
 * What the builders below place on the screen; page.ts draws them. The list in shop() needs a
 * picture in goods for each name in GOODS, in the same order.
 */
export interface Pictures {
  readonly floor: Picture;
  readonly panel: Picture;
  readonly plaster: Picture;
  readonly close: Picture;
  readonly sun: Picture;
  readonly sky: Picture;
  readonly off: Picture;
  readonly leaf: Picture;
  readonly more: Picture;
  readonly small: Picture;
  readonly choice: Picture;
  readonly chosen: Picture;
  readonly track: Picture;
  readonly fill: Picture;
  readonly volume: Picture;
  readonly knob: Picture;
  readonly tray: Picture;
  readonly card: Picture;
  readonly item: Picture;
  readonly field: Picture;
  readonly goods: readonly Picture[];
}

/** The colours of texts, by what they stand on. */
const INK = {
  paper: '#2B1A52',
  sun: '#9A4300',
  sky: '#0D3B86',
  leaf: '#0E5730',
  off: '#5A6878',
  mint: '#07535C',
};

/**
 * The keys become the node names of the toggles, and choose() looks them up again by those names.
 */
const LANGUAGES = { zh: '简体中文', hk: '繁体中文', en: 'English', ko: '한국어', ja: 'にほんご' };
/**
 * The position of a name selects its picture and its price: '金币' is second, so it shows goods[1]
 * and costs 200.
 */
const GOODS = [
  '体力',
  '金币',
  '钻石',
  '药丸',
  '绷带',
  '针筒',
  '宝箱',
  '礼物',
  '体温计',
  '牙刷',
  '冰袋',
  '听诊器',
];

/** What the widgets call. */
export class WidgetScreen extends Component {
  /**
   * The keys are also the names of nodes in the tree below, so rename both together. The fields
   * are only declared: a real class field would be initialised to undefined on construction.
   */
  static readonly parts = { said: Label, progress: ProgressBar, level: EditBox, list: ScrollView };
  declare readonly said: Label;
  declare readonly progress: ProgressBar;
  declare readonly level: EditBox;
  declare readonly list: ScrollView;

  /**
   * Serves the buttons that just report something. The text is the extra argument given to
   * handler(), such as '开始'.
   */
  say(_: Button, text: string): void {
    this.said.string = text;
  }

  /**
   * The group has one handler for all its toggles and passes no text, so the node name tells which
   * was chosen: 'ko' shows '한국어'.
   */
  choose(toggle: Toggle): void {
    this.said.string = LANGUAGES[toggle.node.name as keyof typeof LANGUAGES];
  }

  setVolume(slider: Slider, name: string): void {
    this.said.string = `${name} ${Math.round(slider.progress * 100)}%`;
    // 380 is the slider's width in volume(). At the initial progress of 0.6 this gives 228, the
    // width the bar is built with, so change these numbers together.
    slider.node.find('bar')!.getComponent(Size)!.width = 380 * slider.progress;
  }

  fillMore(): void {
    // Compares with 0.99 because repeated steps of 0.2 can miss 1 by a rounding error. From 0.4
    // the taps lead to about 0.6, 0.8 and 1, and then back to 0.
    const next = this.progress.progress > 0.99 ? 0 : this.progress.progress + 0.2;
    tween(this.progress).to(0.3, { progress: next }, { easing: 'quadOut' }).start();
  }

  goToLevel(): void {
    // An empty field counts as 1, while '12' gives '第12章'.
    this.said.string = `第${this.level.string || 1}章`;
  }

  goToTop(): void {
    this.list.scrollToTop(0.2);
  }
}

/**
 * The outline also decides the colour: white letters with an outline, dark ones when it is null. A
 * given place replaces the default entirely, so a caller that still wants y: 4 must repeat it.
 */
const text = (string: string, fontSize: number, outline: string | null, place: Place = { y: 4 }) =>
  node('text', place, has(Label, { string, fontSize, outline, color: outline ? '#FFFFFF' : INK.paper }));

/**
 * Gets no position of its own, because the callers put their buttons into a parent with a Layout.
 */
const button = (name: string, picture: Picture, click: Handler<Button>, ...inside: NodeSpec[]) =>
  node(name, {}, has(Sprite, { picture }), has(Button, { transition: 'scale', clicks: [click] }), ...inside);

/**
 * The locked button is written out instead of using button(), since it has no click handler and
 * must not react to touches.
 */
function buttons({ sun, sky, off }: Pictures): NodeSpec {
  return node(
    'buttons',
    { y: 415, w: 680, h: 120 },
    has(Layout, { align: 'center', spacingX: 14 }),
    button('start', sun, handler('', WidgetScreen, 'say', '开始'), text('开始', 42, INK.sun)),
    button('confirm', sky, handler('', WidgetScreen, 'say', '确认'), text('确认', 42, INK.sky)),
    node(
      'locked',
      {},
      has(Sprite, { picture: off }),
      has(Button, { interactable: false }),
      text('未解锁', 42, INK.off),
    ),
  );
}

/**
 * Each mark has the language code in its name, such as 'enChosen', so that part() refers to a
 * distinct node. The text follows the mark so that the chosen picture does not cover it.
 */
function languages({ choice, chosen }: Pictures): NodeSpec {
  return node(
    'ToggleGroup',
    { y: 310, w: 680, h: 84 },
    has(Layout, { align: 'center', spacingX: 8 }),
    has(ToggleGroup, { choices: [handler('', WidgetScreen, 'choose')] }),
    ...Object.entries(LANGUAGES).map(([code, name]) =>
      node(
        code,
        {},
        has(Sprite, { picture: choice }),
        has(Toggle, { transition: 'scale', mark: part(`${code}Chosen`) }),
        node(`${code}Chosen`, {}, has(Sprite, { picture: chosen })),
        text(name, 21, INK.off),
      ),
    ),
  );
}

/**
 * The name serves as node name, label and handler argument, so setVolume can report which slider
 * moved. The bar starts at the left end, x -190, and its anchorX of 0 makes it grow to the right
 * only. setVolume finds it by the name 'bar'.
 */
const volume = (name: string, y: number, { track, volume, knob }: Pictures) =>
  node(
    name,
    { x: 70, y, w: 380, h: 40 },
    has(Slider, {
      progress: 0.6,
      handle: part(`${name}Knob`),
      slides: [handler('', WidgetScreen, 'setVolume', name)],
    }),
    node('track', { y: -2, w: 392, h: 38 }, has(Sprite, { picture: track })),
    node('bar', { x: -190, w: 228, h: 21, anchorX: 0 }, has(Sprite, { picture: volume })),
    node(`${name}Knob`, { y: -2, scale: 0.7 }, has(Sprite, { picture: knob })),
    text(name, 27, null, { x: -260 }),
  );

/**
 * The bar 'done' spans -141 to 141 inside a track 290 wide, which leaves a rim of 4 on both sides.
 * Its anchorX of 0 keeps the left end fixed.
 */
function progress({ track, fill, leaf, more }: Pictures): NodeSpec {
  return node(
    'progressRow',
    { y: 72, w: 680, h: 90 },
    has(Layout, { align: 'center', spacingX: 18 }),
    node(
      'progress',
      { w: 290, h: 38 },
      has(Sprite, { picture: track }),
      has(ProgressBar, { bar: part('done', Sprite), progress: 0.4 }),
      node('done', { x: -141, y: 2, w: 282, h: 26, anchorX: 0 }, has(Sprite, { picture: fill })),
    ),
    button('more', leaf, handler('', WidgetScreen, 'fillMore'), text('+20%', 31, INK.leaf)),
    button('top', more, handler('', WidgetScreen, 'goToTop'), text('顶部', 31, INK.sky)),
  );
}

/** A list of rows with buttons: one row, the column that holds them, the window they move in. */
function shop({ tray, card, small, goods }: Pictures): NodeSpec {
  // The index gives both the picture and the price, and the name is also part of the text that a
  // purchase reports.
  const row = (name: string, i: number) =>
    node(
      name,
      { w: 420, h: 112 },
      has(Sprite, { picture: card }),
      node('icon', { x: -145, y: 4 }, has(Sprite, { picture: goods[i] })),
      text(name, 27, null, { x: -45, y: 4 }),
      node(
        'buy',
        { x: 125, y: 4 },
        has(Sprite, { picture: small }),
        has(Button, { transition: 'scale', clicks: [handler('', WidgetScreen, 'say', `购买${name}`)] }),
        text(`${(i + 1) * 100}`, 27, INK.leaf),
      ),
    );
  // Needs no height, because the column grows with its rows: 12 rows of 112, 11 gaps of 8 and 24
  // of padding make 1456.
  const rows = node(
    'rows',
    { w: 420 },
    has(Layout, { kind: 'column', grow: true, spacingY: 8, paddingTop: 12, paddingBottom: 12 }),
    ...GOODS.map(row),
  );
  // The list is a window 614 high onto the taller column, and the Mask hides the rows outside it.
  // That leaves 842 to scroll.
  return node(
    'tray',
    { x: -104, y: -304, w: 460, h: 640 },
    has(Sprite, { picture: tray }),
    node('list', { y: 4, w: 440, h: 614 }, has(ScrollView, { content: part('rows') }), has(Mask), rows),
  );
}

/**
 * The field takes at most three digits, so goToLevel can use its string without parsing it. The
 * grid shows the first eight goods in four rows of two: two items of 92 and a gap of 8 take 192 of
 * the width of 200. page.ts finds 'side' and 'items' by name and makes the children of 'items'
 * draggable, so anything added there can be dragged too.
 */
function side({ field, more, item, goods }: Pictures): NodeSpec {
  return node(
    'side',
    { x: 236, y: -304, w: 200, h: 640 },
    has(Layout, { kind: 'column', spacingY: 16, paddingTop: 12 }),
    node(
      'level',
      { w: 180, h: 54 },
      has(Sprite, { picture: field }),
      has(EditBox, {
        label: part('typed', Label),
        prompt: part('prompt', Label),
        digitsOnly: true,
        maxLength: 3,
      }),
      node('typed', { y: 2 }, has(Label, { fontSize: 27 })),
      node('prompt', { y: 2 }, has(Label, { string: '关卡', fontSize: 25, color: '#8FEBD6' })),
    ),
    button('go', more, handler('', WidgetScreen, 'goToLevel'), text('前往', 31, INK.sky)),
    node(
      'items',
      { w: 200 },
      has(Layout, { kind: 'grid', columns: 2, align: 'center', grow: true, spacingX: 8, spacingY: 8 }),
      ...goods
        .slice(0, 8)
        .map((picture) =>
          node(
            'item',
            { w: 92, h: 96 },
            has(Sprite, { picture: item }),
            node('icon', { y: 3, w: 58, h: 58 }, has(Sprite, { picture })),
          ),
        ),
    ),
  );
}

/**
 * Puts the whole screen together. Later nodes lie above earlier ones, so the floor comes first and
 * the close button last. WidgetScreen sits on the root, above all the nodes that its parts name.
 */
export function widgetScreen(pictures: Pictures): Prefab {
  const { floor, panel, plaster, close } = pictures;
  // Zero distance on all four sides ties the floor to the edges of the canvas. The panel's
  // distances agree with its written size: on a canvas of 750 by 1334 they leave 710 by 1250.
  const whole = { left: 0, right: 0, top: 0, bottom: 0 };
  return prefab(
    'Canvas',
    {},
    has(WidgetScreen),
    node('floor', { w: 750, h: 1334 }, has(Sprite, { picture: floor }), has(Widget, whole)),
    node(
      'panel',
      { w: 710, h: 1250 },
      has(Sprite, { picture: panel }),
      has(Widget, { left: 20, right: 20, top: 60, bottom: 20 }),
    ),
    node(
      'title',
      { w: 420, h: 98, angle: 1.5 },
      has(Sprite, { picture: plaster }),
      has(Widget, { top: 14 }),
      text('控件', 52, INK.mint),
    ),
    node('said', { y: 505 }, has(Label, { string: '点一下试试', fontSize: 34, color: INK.paper })),
    buttons(pictures),
    languages(pictures),
    volume('音效', 228, pictures),
    volume('音乐', 152, pictures),
    progress(pictures),
    shop(pictures),
    side(pictures),
    node(
      'close',
      {},
      has(Sprite, { picture: close }),
      has(Button, { transition: 'scale', clicks: [handler('', WidgetScreen, 'say', '关闭')] }),
      node('cross', { y: 6 }, has(Label, { string: '×', fontSize: 72 })),
      has(Widget, { right: 8, top: 40 }),
    ),
  );
}
