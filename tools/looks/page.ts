import {
  arc,
  Digits,
  Graphics,
  has,
  instantiate,
  Label,
  Mask,
  node,
  openScene,
  prefab,
  RichText,
  ScratchMask,
  Sprite,
  Text,
  tween,
  Size,
  update,
  view,
  type DigitStyle,
  type Language,
  type Picture,
} from '@/engine';
import { useFonts } from '@/engine/draw/fonts';
import { openStage } from '@/engine/draw/stage';
import { body, chest, weapon } from '../art/art';
import { floor } from '../art/floors';
import { ui, type Tone } from '../art/ui';
import { FONTS } from './fonts';
import { drawn, icon, shape } from './pictures';
import { translate } from './words';

/** What there is to see of pictures, texts, shapes and masks, in the language of `?lang=`. */
const wanted = new URLSearchParams(location.search).get('lang') as Language | null;

const [ground, panel, plaster, sun, sky, leaf, small, track, fill, swab, box] = await Promise.all([
  drawn(floor('mint'), 750, 1334),
  shape(ui.panel()),
  shape(ui.plaster('mint')),
  shape(ui.buttonL('sun')),
  shape(ui.buttonL('sky')),
  shape(ui.buttonM('leaf')),
  shape(ui.buttonS('sky')),
  shape(ui.track()),
  shape(ui.fill()),
  drawn(weapon.swab(), 90, 90),
  drawn(chest('blue', 'up'), 90, 90),
]);
const worm = await Promise.all([0, 1].map((tone) => drawn(body('vapour', tone), 72, 72)));
const signs = await Promise.all(['1f4a5', '1f525'].map((name) => icon(name, 44)));

const button = (x: number, y: number, w: number, h: number, picture: Picture, label: object) =>
  node(
    'button',
    { x, y, w, h },
    has(Sprite, { picture }),
    node('label', { y: 5, w: w - 40, h }, has(Label, label)),
  );

const ink = (tone: Tone) => ui.buttonL(tone).ink!;

const titles = node(
  'titles',
  { y: 560 },
  node(
    'plaster',
    { x: -170, w: 370, h: 98, angle: 1.5 },
    has(Sprite, { picture: plaster }),
    node(
      'title',
      { y: 8 },
      has(Label, { string: '设置', fontSize: 60, title: true, outline: '#07535C', shadow: 3 }),
    ),
  ),
  button(185, 0, 330, 111, sun, { string: '开始战斗', fontSize: 52, outline: ink('sun') }),
  button(-185, -125, 330, 111, sky, { string: '免费刷新', fontSize: 42, outline: ink('sky') }),
  button(90, -125, 170, 85, leaf, { string: 'x2', fontSize: 31, outline: ink('leaf') }),
  button(265, -125, 150, 62, small, { string: '恢复购买', fontSize: 25, outline: ink('sky') }),
);

const number = (x: number, y: number, style: DigitStyle, string: string, angle = 0) =>
  node('damage', { x, y, angle, scale: style === 'hp' ? 1 : 0.6 }, has(Digits, { style, string }));

const battle = node(
  'battle',
  { y: 310 },
  ...Array.from({ length: 16 }, (_, i) =>
    node(
      'body',
      { x: -300 + i * 40, y: Math.sin(i / 2) * 12, w: 72, h: 72 },
      has(Sprite, { picture: worm[(i >> 2) % 2] }),
    ),
  ),
  number(-220, 0, 'hp', '1150'),
  number(-60, 0, 'hp', '12.5w'),
  number(100, 0, 'hp', '64'),
  number(260, 0, 'hp', '1.2e'),
  number(-250, 70, 'damage', '20', 7),
  number(-120, 75, 'critical', '46', -5),
  node('sign', { x: -175, y: 75 }, has(Sprite, { picture: signs[0] })),
  node('sign', { x: -25, y: 70 }, has(Sprite, { picture: signs[1] })),
  number(25, 70, 'burn', '25', 4),
  number(140, 70, 'heal', '+18'),
  number(270, 70, 'share', '5%'),
);

const texts = node(
  'texts',
  { y: 70 },
  node('panel', { w: 700, h: 260 }, has(Sprite, { picture: panel })),
  node(
    'heading',
    { x: -310, y: 85, anchorX: 0, w: 300, h: 44 },
    has(Label, { string: '第8章 鼻涕走廊', fontSize: 34, color: '#2B1A52', align: 'left' }),
  ),
  node(
    'caption',
    { x: 310, y: 85, w: 0, h: 0 },
    has(Label, { string: '12480', fontSize: 27, color: '#2B1A52', overflow: 'grow' }),
  ),
  node(
    'rule',
    { x: -310, y: 50, anchorX: 0, anchorY: 1, w: 300 },
    has(Label, {
      string: '每次发射时药丸数量 +1，击中后有一半的机会再弹一次。',
      fontSize: 25,
      lineHeight: 35,
      color: '#4A3A74',
      align: 'left',
    }),
  ),
  node(
    'card',
    { x: 170, y: 50, anchorY: 1, w: 220 },
    has(Label, {
      string: '每次发射时药丸数量 +1，击中后有一半的机会再弹一次。',
      fontSize: 21,
      lineHeight: 27,
      color: '#6B5A8E',
    }),
  ),
  node(
    'dots',
    { x: 170, y: 88, w: 120, h: 30 },
    has(Label, {
      string: '每次发射时药丸数量 +1，击中后有一半的机会再弹一次。',
      fontSize: 21,
      color: '#6B5A8E',
      overflow: 'clamp',
    }),
  ),
);

const rich = node(
  'rich',
  { y: -105 },
  has(RichText, {
    string: '更高概率出 <color=#FFE36B>高级词条</color>，还剩 <color=#FFE36B>2</color> 次',
    fontSize: 27,
    outline: '#0A5F6E',
  }),
);
const captions = node(
  'captions',
  { x: -290, y: -105 },
  has(Label, { string: '每日任务', fontSize: 21, outline: '#0A5F6E' }),
);

const one = (x: number, props: object) => node('one', { x }, has(Sprite, { picture: swab, ...props }));
const sprites = node(
  'sprites',
  { y: -190 },
  one(-310, {}),
  one(-215, { grey: true }),
  one(-120, { flash: 0.5 }),
  one(-25, { flash: 1 }),
  one(70, { color: '#9BE6FF' }),
  one(165, { filled: 0.6, fillFrom: 'clockwise' }),
  one(260, { filled: 0.5, fillFrom: 'bottom' }),
);
const bar = node(
  'bar',
  { y: -270, w: 600, h: 38 },
  has(Sprite, { picture: track }),
  node('fill', { y: 2, w: 592, h: 26 }, has(Sprite, { picture: fill, filled: 0.62 })),
  node('share', { y: 3 }, has(Label, { string: '62%', fontSize: 23, outline: '#143F58' })),
);

const bolt = [-60, -30, 0, 30, 60].map((x, i) => ({ x, y: i % 2 ? 25 : -25 }));
const shapes = node(
  'shapes',
  { x: -290, y: -370 },
  has(Graphics, {
    shapes: [
      { kind: 'path', points: bolt, closed: false, paint: { line: '#FFE14D', width: 14 } },
      { kind: 'path', points: bolt, closed: false, paint: { line: '#FFFFFF', width: 6 } },
      {
        kind: 'rect',
        x: 85,
        y: -50,
        width: 60,
        height: 100,
        radius: 16,
        paint: { fill: ['#2EAEFF', '#8F55F0'] },
      },
      {
        kind: 'path',
        points: [{ x: 200, y: 0 }, ...arc(200, 0, 50, 30, 330)],
        closed: true,
        paint: { fill: '#FFC31F', line: '#FFFFFF', width: 5 },
      },
      { kind: 'ellipse', x: 300, y: 0, radiusX: 40, radiusY: 20, paint: { fill: '#F7475F', alpha: 0.5 } },
    ],
  }),
);

const masks = node(
  'masks',
  { x: -290, y: -500 },
  node(
    'window',
    { w: 80, h: 60 },
    has(Mask, { shape: 'ellipse' }),
    node('picture', {}, has(Sprite, { picture: box })),
  ),
  node(
    'hole',
    { x: 160, w: 60, h: 60 },
    has(Mask, { inverted: true }),
    node('backdrop', { w: 110, h: 110 }, has(Sprite, { color: '#14325A' })),
  ),
  node(
    'card',
    { x: 340, w: 150, h: 110 },
    has(ScratchMask),
    node('cover', { w: 150, h: 110 }, has(Sprite, { color: '#8B9AAB' })),
    node('hint', {}, has(Label, { string: '刮', fontSize: 50, color: '#DCE3EA' })),
  ),
);

const screen = prefab(
  'looks',
  {},
  node('ground', {}, has(Sprite, { picture: ground })),
  titles,
  battle,
  texts,
  rich,
  captions,
  sprites,
  bar,
  shapes,
  masks,
);

useFonts(FONTS);
view.setPage(innerWidth * devicePixelRatio, innerHeight * devicePixelRatio);
const scene = openScene(instantiate(screen));
if (wanted) Text.speak(wanted, translate(wanted));
tween(scene.find('hole')!.getComponent(Size)!)
  .to(1, { width: 0, height: 0 })
  .to(1, { width: 60, height: 60 })
  .forever()
  .start();
const card = scene.find('card')!.getComponent(ScratchMask)!;
card?.stroke({ x: -40, y: -30 }, { x: 30, y: 35 }, 30);
const draw = await openStage(document.querySelector('canvas')!);
function refresh(): void {
  update();
  draw();
  requestAnimationFrame(refresh);
}
refresh();
