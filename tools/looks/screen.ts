/*
 * Describes the looks page as one tree of nodes, in groups placed from y 560 down to y -510:
 * buttons, battle numbers, texts, sprite effects, drawn shapes and masks. Each group function
 * returns a node whose children are placed relative to it, and `looksScreen` joins them over the
 * ground. Nothing moves here; the page's script finds the nodes `hole` and `scratched` by name and
 * animates them.
 */
import {
  arc,
  Digits,
  Graphics,
  has,
  Label,
  Mask,
  node,
  prefab,
  RichText,
  ScratchMask,
  Sprite,
  type DigitStyle,
  type Picture,
  type Place,
  type Props,
} from '@/engine';
import { ui } from '../art/ui';

/**
 * A picture must be named here before a group can use it, and `PICTURES` in the page's script
 * needs an entry of the same name.
 */
type Names =
  | ('ground' | 'panel' | 'plaster' | 'sun' | 'sky' | 'leaf' | 'small' | 'track' | 'fill')
  | ('swab' | 'chest' | 'worm' | 'pale' | 'bang' | 'fire');
export type Pictures = Record<Names, Picture>;

/**
 * The Chinese texts double as keys of the translation table. If a character changes here but not
 * there, the text stays Chinese in every language.
 */
const RULE = '每次发射时药丸数量 +1，击中后有一半的机会再弹一次。';
/**
 * The tags belong to the key too, so even a new icon size or colour must be repeated in the table.
 */
const LUCK =
  '<img src=page/coin width=32 height=32/> 更高概率出 <color=#FFE36B>高级词条</color>，还剩 <color=#FFE36B>2</color> 次';

const text = (name: string, place: Place, props: Props<Label>) => node(name, place, has(Label, props));
const picture = (name: string, place: Place, props: Props<Sprite>) => node(name, place, has(Sprite, props));

function buttons(p: Pictures) {
  // `place` needs both `w` and `h`, because the label's box is derived from them: a button of 330
  // by 111 gets a label of 290 by 91. `tone` only picks the outline's ink, so it has to be matched
  // to `shape` by hand.
  const button = (place: Place, shape: Picture, tone: 'sun' | 'sky' | 'leaf', string: string, size: number) =>
    node(
      'button',
      place,
      has(Sprite, { picture: shape }),
      text(
        'label',
        { y: 5, w: place.w! - 40, h: place.h! - 20 },
        { string, fontSize: size, outline: ui.buttonL(tone).ink, wrap: true },
      ),
    );
  return node(
    'buttons',
    { y: 560 },
    node(
      'plaster',
      { x: -170, w: 370, h: 98, angle: 1.5 },
      has(Sprite, { picture: p.plaster }),
      text('title', { y: 8 }, { string: '设置', fontSize: 60, title: true, outline: '#07535C', shadow: 3 }),
    ),
    button({ x: 185, w: 330, h: 111 }, p.sun, 'sun', '开始战斗', 52),
    button({ x: -185, y: -125, w: 330, h: 111 }, p.sky, 'sky', '免费刷新', 42),
    button({ x: 90, y: -125, w: 170, h: 85 }, p.leaf, 'leaf', 'x2', 31),
    button({ x: 265, y: -125, w: 150, h: 62 }, p.small, 'sky', '恢复购买', 25),
  );
}

function battle(p: Pictures) {
  // The style is also the node's name. `more` is spread last, so it can override the position and
  // the scale.
  const digits = (x: number, y: number, style: DigitStyle, string: string, more: Place = {}) =>
    node(style, { x, y, scale: style === 'hp' ? 1 : 0.6, ...more }, has(Digits, { style, string }));
  // The sixteen bodies stand 40 apart from x -300 to 300, on a wave 12 high. `i & 4` changes the
  // picture after every four: 0 to 3 are `worm`, 4 to 7 `pale`, 8 to 11 `worm` again.
  return node(
    'battle',
    { y: 280 },
    ...Array.from({ length: 16 }, (_, i) =>
      picture('body', { x: -300 + i * 40, y: Math.sin(i / 2) * 12 }, { picture: i & 4 ? p.pale : p.worm }),
    ),
    digits(-220, 0, 'hp', '1150'),
    digits(-60, 0, 'hp', '12.5w'),
    digits(100, 0, 'hp', '64'),
    digits(260, 0, 'hp', '1.2e'),
    digits(-270, 70, 'damage', '20', { angle: 7 }),
    digits(-205, 75, 'damage', '20', { opacity: 120 }),
    picture('bang', { x: -145, y: 75 }, { picture: p.bang }),
    digits(-90, 75, 'critical', '46', { angle: -5 }),
    picture('fire', { x: -10, y: 70 }, { picture: p.fire }),
    digits(40, 70, 'burn', '25', { angle: 4 }),
    digits(150, 70, 'heal', '+18'),
    digits(270, 70, 'share', '5%'),
  );
}

function texts(p: Pictures) {
  // The same rule appears three times to compare layouts: left-aligned in a width of 300, with the
  // default alignment in 220, and clamped to a box of 120 by 30. The heading and the amount are
  // anchored at opposite ends, so that longer texts grow inwards from x -310 and 310.
  return node(
    'texts',
    { y: 70 },
    picture('panel', { w: 700, h: 260 }, { picture: p.panel }),
    text(
      'heading',
      { x: -310, y: 85, anchorX: 0 },
      { string: '第8章 鼻涕走廊', fontSize: 34, color: '#2B1A52' },
    ),
    text('amount', { x: 310, y: 85, anchorX: 1 }, { string: '12480', fontSize: 27, color: '#2B1A52' }),
    text(
      'rule',
      { x: -310, y: 50, anchorX: 0, anchorY: 1, w: 300 },
      { string: RULE, fontSize: 25, lineHeight: 35, color: '#4A3A74', align: 'left' },
    ),
    text(
      'centred',
      { x: 170, y: 50, anchorY: 1, w: 220 },
      { string: RULE, fontSize: 21, lineHeight: 27, color: '#6B5A8E' },
    ),
    text(
      'clamped',
      { x: 110, y: 85, w: 120, h: 30 },
      { string: RULE, fontSize: 21, color: '#6B5A8E', overflow: 'clamp' },
    ),
    text('caption', { x: -290, y: -165 }, { string: '每日任务', fontSize: 21, outline: '#0A5F6E' }),
    node('luck', { x: 60, y: -165 }, has(RichText, { string: LUCK, fontSize: 27, outline: '#0A5F6E' })),
  );
}

function sprites({ swab, track, fill }: Pictures) {
  // Each entry is laid over the same `swab` picture, and the empty one shows it unchanged for
  // comparison. Seven entries at steps of 100 fill x -300 to 300, so an eighth would break the
  // symmetry.
  const looks: Props<Sprite>[] = [
    {},
    { grey: true },
    { flash: 0.5 },
    { flash: 1 },
    { color: '#9BE6FF' },
    { filled: 0.6, fillFrom: 'clockwise' },
    { filled: 0.5, fillFrom: 'bottom' },
  ];
  // The fill is 8 narrower than its track, which leaves a rim of 4 at either end. Its 0.62 and the
  // text `62%` are set separately and have to change together.
  return node(
    'sprites',
    { y: -185 },
    ...looks.map((look, i) => picture('swab', { x: -300 + i * 100 }, { picture: swab, ...look })),
    picture('track', { y: -80, w: 600, h: 38 }, { picture: track }),
    picture('fill', { y: -78, w: 592, h: 26 }, { picture: fill, filled: 0.62 }),
    text('share', { y: -77 }, { string: '62%', fontSize: 23, outline: '#143F58' }),
  );
}

function shapes() {
  // Odd points lie at y 25 and even ones at -25, which makes a zigzag. It is drawn twice, and the
  // order matters: the white line of 6 over the yellow one of 14 leaves a yellow edge of 4 on both
  // sides.
  const bolt = [-60, -30, 0, 30, 60].map((x, i) => ({ x, y: i % 2 ? 25 : -25 }));
  // Starting at the arc's centre makes the outline a slice; without that point, a straight edge
  // would join the arc's two ends.
  const slice = [{ x: 200, y: 0 }, ...arc(200, 0, 45, 30, 330)];
  return node(
    'shapes',
    { x: -270, y: -370 },
    has(Graphics, {
      shapes: new Graphics()
        .line(bolt, { line: '#FFE14D', width: 14 })
        .line(bolt, { line: '#FFFFFF', width: 6 })
        .rect(85, -45, 60, 90, { fill: ['#2EAEFF', '#8F55F0'] }, 16)
        .polygon(slice, { fill: '#FFC31F', line: '#FFFFFF', width: 5 })
        .ellipse(310, 0, 45, 22, { fill: '#F7475F', alpha: 0.5 }).shapes,
    }),
  );
}

function masks({ chest }: Pictures) {
  // The prize comes before `scratched` and outside it, so it lies under the cover and isn't masked
  // itself. Cover and hint are both children of the mask, so they are rubbed away together. The
  // backdrop of 180 by 120 exceeds its inverted mask by 30 on each side, which keeps a frame
  // visible around the hole.
  return node(
    'masks',
    { x: -260, y: -510 },
    node(
      'window',
      { w: 80, h: 60 },
      has(Mask, { shape: 'ellipse' }),
      picture('chest', {}, { picture: chest }),
    ),
    node(
      'hole',
      { x: 170, w: 120, h: 60 },
      has(Mask, { inverted: true }),
      picture('backdrop', { w: 180, h: 120 }, { color: '#140E38' }),
    ),
    picture('prize', { x: 400 }, { picture: chest }),
    node(
      'scratched',
      { x: 400, w: 200, h: 120 },
      has(ScratchMask),
      picture('cover', { w: 200, h: 120 }, { color: '#8B9AAB' }),
      text('hint', {}, { string: '刮', fontSize: 50, color: '#DCE3EA' }),
    ),
  );
}

/** All that this page shows. */
export const looksScreen = (p: Pictures) =>
  prefab(
    'looks',
    {},
    picture('ground', {}, { picture: p.ground }),
    buttons(p),
    battle(p),
    texts(p),
    sprites(p),
    shapes(),
    masks(p),
  );
