/*
 * Builds the panels that show the widgets, one function per family of widgets. Each returns a
 * plain node description, and `widgetPanels` puts them in the order in which the column shows
 * them. `panel` supplies the frame and heading, and `named` spreads examples evenly around the
 * centre with a caption under each. Clicks and language choices go to methods of `Trials`. Two
 * panels read rows from `Excel`, so its tables have to be loaded before `widgetPanels` is called.
 */
import {
  arc,
  Digits,
  EditBox,
  Graphics,
  handler,
  has,
  Label,
  Layout,
  Mask,
  node,
  part,
  RichText,
  ScratchMask,
  ScrollView,
  Sprite,
  ToggleGroup,
  Trail,
  type DigitStyle,
  type Language,
  type NodeSpec,
  type Props,
} from '@/engine';
import { Excel } from '@/excel';
import {
  badge,
  button,
  closeButton,
  currency,
  item,
  picture,
  plaster,
  progress,
  shape,
  slider,
  squareButton,
  text,
  toggle,
  type Quality,
} from '../../bundles/kit/ui';
import { choice } from './choice';
import { Trials } from './Trials';

/**
 * The `Record` type demands a name for each `Language`, so a new language won't compile until it
 * is added here. The order of the keys is the order of the choices.
 */
const LANGUAGES: Record<Language, string> = {
  zh: '简体中文',
  hk: '繁體中文',
  en: 'English',
  ja: '日本語',
  ko: '한국어',
};

const prop = (name: string) => `common/res/prop/${name}`;

/**
 * A panel headed by the names of its widgets. Children are positioned from the centre of the area of height
 * `h` below.
 */
const panel = (names: string, h: number, ...inside: NodeSpec[]) =>
  shape(
    names,
    'panel',
    { w: 714, h: h + 104 },
    text('heading', names, 30, { x: -322, y: h / 2 + 10, align: 'left' }),
    node('inside', { y: -12 }, ...inside),
  );

/** A row of widgets, each above its name. */
const named = (step: number, things: Record<string, NodeSpec>) =>
  Object.entries(things).map(([name, thing], i, { length }) =>
    node(
      'named',
      { x: (i - (length - 1) / 2) * step },
      node('place', { y: 16 }, thing),
      text('caption', name, 21, { y: -58, w: step - 6, h: 30, on: 'soft' }),
    ),
  );

function buttons(): NodeSpec {
  // Spread into the buttons that report their clicks. The spread is shallow: a button that also
  // set its own `button` property after it would lose the click handler.
  const tells = { button: { clicks: [handler('', Trials, 'tell')] } };
  return panel(
    'Button',
    200,
    button('sun', 'sun', 'Start', { ...tells, x: -220, y: 42, w: 210 }),
    button('sky', 'sky', 'Refresh', { ...tells, x: 38, y: 42, w: 280, video: '词条换一批' }),
    squareButton('square', 'sky', 'common/res/icon/sound', { x: 252, y: 42 }),
    button('leaf', 'leaf', 'Free', {
      ...tells,
      ...{ x: -244, y: -60, w: 160, size: 'm' },
      inside: [badge('badge', { x: 66, y: 30 })],
    }),
    button('off', 'off', 'Locked', { x: -68, y: -60, w: 170, size: 'm', button: { interactable: false } }),
    button('price', 'sun', '270', { ...tells, x: 110, y: -60, w: 160, size: 's', icon: prop('prop_1002') }),
    closeButton('cross', { x: 252, y: -58 }),
  );
}

/**
 * The chapter box takes digits only and at most three of them, so 999 is the largest number that
 * can be typed.
 */
const controls = () =>
  panel(
    'Slider, Toggle, ProgressBar, EditBox',
    130,
    slider('volume', { x: -110, y: 30, w: 400 }),
    toggle('switch', { x: 236, y: 30 }),
    progress('bar', { x: -110, y: -44, w: 408, tone: 'sun', label: 'share' }),
    shape(
      'chapter',
      'currency',
      { x: 236, y: -44, w: 170, h: 54 },
      has(EditBox, {
        label: part('typed', Label),
        prompt: part('prompt', Label),
        digitsOnly: true,
        maxLength: 3,
      }),
      text('typed', '', 27, { y: 3, color: '#FFFFFF', bold: true }),
      text('prompt', 'Chapter', 23, { y: 3, color: '#8FEBD6', bold: true }),
    ),
  );

function texts(language: Language): NodeSpec {
  // The samples are real game texts. Row 1 of `dragonskill` and row 2 of `dragonword` must exist,
  // or building the panel throws and the whole screen fails with it.
  const { skillname, skilldesc } = Excel.dragonskill(1)!;
  const rich = { string: Excel.dragonword(2)!.citiaomiaoshu, fontSize: 25, color: '#2B1A52', wrap: true };
  // Five choices of 126 with four gaps of 6 take 654 of the row's 660, so a sixth language needs
  // narrower choices. The choice whose code equals `language` starts checked.
  return panel(
    'ToggleGroup, Label, RichText',
    200,
    node(
      'languages',
      { y: 58, w: 660, h: 62 },
      has(Layout, { align: 'center', spacingX: 6 }),
      has(ToggleGroup, { choices: [handler('', Trials, 'chooseLanguage')] }),
      ...Object.entries(LANGUAGES).map(([code, name]) =>
        choice(code, name, { w: 126, checked: code === language }),
      ),
    ),
    item('weapon', { x: -266, y: -42, quality: 1, icon: prop('wuqi_1'), count: 'x10', shard: true }),
    text('title', skillname, 34, { x: -188, y: -2, align: 'left', on: 'mint' }),
    text('story', skilldesc, 23, { x: -42, y: -66, w: 292, h: 84, wrap: true, align: 'left', on: 'soft' }),
    node('rich', { x: 222, y: -44, w: 200, h: 110 }, has(RichText, rich)),
  );
}

function digits(): NodeSpec {
  // Typed by `DigitStyle`, so each style must have a sample here. The strings also show the signs
  // that go with the digits, such as the point, plus and percent.
  const numbers: Record<DigitStyle, string> = {
    hp: '12.5w',
    damage: '20',
    critical: '46',
    burn: '25',
    heal: '+18',
    share: '5%',
  };
  // Turns a style and its sample into a pair of caption and node, the form that
  // `Object.fromEntries` needs to build the record for `named`. All styles but `hp` are scaled to
  // 0.6 to fit the step of 108.
  const number = ([style, string]: [string, string]) => [
    style,
    node(
      'digits',
      { y: -12, scale: style === 'hp' ? 1 : 0.6 },
      has(Digits, { style: style as DigitStyle, string }),
    ),
  ];
  return panel(
    'Digits',
    104,
    node('row', { y: 20 }, ...named(108, Object.fromEntries(Object.entries(numbers).map(number)))),
  );
}

function sprites(): NodeSpec {
  // `props` is spread after the path, so an example changes just what it names and keeps the same
  // picture for comparison.
  const chest = (props: Props<Sprite>) =>
    node('chest', { w: 96, h: 96 }, has(Sprite, { path: prop('prop_2009'), ...props }));
  // Six examples at a step of 108 put the centres from -270 to 270, and each chest of 96 leaves a
  // gap of 12 to the next.
  return panel(
    'Sprite',
    140,
    ...named(108, {
      plain: chest({}),
      color: chest({ color: '#9BE6FF' }),
      grey: chest({ grey: true }),
      flash: chest({ flash: 0.5 }),
      filled: chest({ filled: 0.6, fillFrom: 'bottom' }),
      clockwise: chest({ filled: 0.7, fillFrom: 'clockwise' }),
    }),
  );
}

/**
 * `prize` and `cover` are each one description used in several examples, so changing a property on
 * either object would alter all of them.
 */
function masks(): NodeSpec {
  const prize = picture('prize', prop('prop_1002'), { w: 100, h: 100 });
  const cover = shape('cover', 'square_leaf', { w: 150, h: 112 });
  // What a mask affects depends on where the nodes hang. In `ellipse` both pictures are inside the
  // mask and are clipped; in the other two `prize` is a sibling of the masked node, so it stays
  // whole and shows where the cover is cut or scratched away.
  return panel(
    'Mask, ScratchMask',
    140,
    ...named(210, {
      ellipse: node('window', { w: 130, h: 90 }, has(Mask, { shape: 'ellipse' }), cover, prize),
      inverted: node(
        'pair',
        {},
        prize,
        node('hole', { w: 110, h: 80 }, has(Mask, { shape: 'ellipse', inverted: true }), cover),
      ),
      'scratch it': node('pair', {}, prize, node('scratched', { w: 150, h: 112 }, has(ScratchMask), cover)),
    }),
  );
}

function shapes(): NodeSpec {
  // The `Graphics` passed in serves only to collect shapes through its chained calls. They are
  // handed to the component of the new node.
  const drawn = ({ shapes }: Graphics) => node('shapes', {}, has(Graphics, { shapes }));
  // A zigzag: even indexes lie at -22 and odd ones at 22, giving (-50, -22), (-25, 22), (0, -22),
  // (25, 22), (50, -22).
  const bolt = [-50, -25, 0, 25, 50].map((x, i) => ({ x, y: i % 2 ? 22 : -22 }));
  const edge = { line: '#FFFFFF', width: 5 };
  const pill = picture('pill', prop('wuqi_1'), { x: 36, w: 40, h: 40 });
  // The bolt is drawn twice along the same points, 14 wide and then 5 wide in white, which leaves
  // a coloured rim of 4.5 on either side. The order matters, since the wide line would cover the
  // thin one.
  return panel(
    'Graphics, Trail',
    140,
    ...named(160, {
      line: drawn(new Graphics().line(bolt, { line: '#FFC31F', width: 14 }).line(bolt, edge)),
      rect: drawn(new Graphics().rect(-45, -40, 90, 80, { fill: ['#2EAEFF', '#8F55F0'], ...edge }, 20)),
      polygon: drawn(
        new Graphics().polygon([{ x: 0, y: 0 }, ...arc(0, 0, 44, 30, 330)], { fill: '#F7475F', ...edge }),
      ),
      trail: node('comet', {}, node('streak', { x: 36 }, has(Trail, { color: '#2EAEFF', fade: 0.5 })), pill),
    }),
  );
}

function goods(): NodeSpec {
  // Both bounds are exclusive: ids 1001 to 2999 are shown, in the order of the table's map.
  const items = [...Excel.gameProp_all.values()].filter(({ id }) => id > 1000 && id < 3000);
  // `items` starts with a width of 0 and relies on the growing `Layout` for its real width, which
  // depends on how many items pass the filter. The window of 660 masks what sticks out.
  return panel(
    'ScrollView, Layout',
    130,
    node(
      'goods',
      { w: 660, h: 140 },
      has(Mask),
      has(ScrollView, { content: part('items'), horizontal: true, vertical: false }),
      node(
        'items',
        { w: 0, h: 140 },
        has(Layout, { grow: true, spacingX: 14, paddingLeft: 8, paddingRight: 8 }),
        ...items.map(({ quality, icon }) => item('item', { quality: quality as Quality, icon: prop(icon) })),
      ),
    ),
  );
}

/**
 * The plasters stand at (i - 1) * 216, that is -216, 0 and 216, which lines them up with the two
 * currencies and the badge in the row below.
 */
const trimmings = () =>
  panel(
    'plaster, currency, badge',
    150,
    ...(['mint', 'blue', 'gold'] as const).map((tone, i) =>
      plaster(tone, tone, { x: (i - 1) * 216, y: 30, tone, fontSize: 36 }),
    ),
    currency('gold', { x: -216, y: -50, icon: prop('prop_1001'), plus: 'moreGold' }),
    currency('vouchers', { y: -50, icon: prop('prop_1004') }),
    badge('count', { x: 216, y: -48 }, '12'),
  );

/** Every widget of the engine and the UI kit. */
export const widgetPanels = (language: Language): NodeSpec[] => [
  buttons(),
  controls(),
  texts(language),
  digits(),
  sprites(),
  masks(),
  shapes(),
  goods(),
  trimmings(),
];
