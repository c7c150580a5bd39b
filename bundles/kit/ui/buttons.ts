import {
  Button,
  has,
  Label,
  Layout,
  node,
  part,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type Place,
  type Props,
} from '@/engine';
import type { AdPlace } from '@/platform/adPlaces';
import { AdvoucherStatus } from '@/platform/AdvoucherStatus';
import { FitWidth } from '@/ui/FitWidth';
import { FMButton } from '@/ui/FMButton';
import { badge } from './badge';
import { capsule, picture, shapePath, type ButtonTone, type ShapeName } from './shapes';
import { text } from './text';

/**
 * Per size: shape name, height including the shadow, font size, side padding, and the content's vertical
 * offset.
 */
const SIZES = {
  l: { shape: 'button', h: 111, fontSize: 42, side: 34, up: 7 },
  m: { shape: 'button_m', h: 85, fontSize: 31, side: 24, up: 5 },
  s: { shape: 'button_s', h: 62, fontSize: 25, side: 15, up: 4 },
} as const;

const WIDTHS = { l: 250, m: 180, s: 140 } as const;

/** Where a button's badge stands. The corner of a small button has no room for one. */
type BadgePlace = 'corner' | 'left';

export interface ButtonOptions extends Omit<Place, 'h'> {
  /** Large (font size 42), medium (31) or small (25). */
  size?: keyof typeof SIZES;
  fontSize?: number;
  /** Node name of the label, for code or bindings that need it. */
  label?: string;
  /** An icon before the text, as "bundle/path". */
  icon?: string;
  /** Adds the mark of this rewarded video before the text. */
  video?: AdPlace;
  /** Adds a badge with the video's free uses left today, and greys the button when there are none. */
  countsToday?: BadgePlace;
  /** Adds the price in stamina below the text. This is the node name of its label. */
  cost?: string;
  button?: Props<Button>;
  /** Further components, and children that are drawn on top, such as badges. */
  inside?: (ComponentSpec | NodeSpec)[];
}

/** How far a price moves a button's text up. */
const COST_ROOM = 19;
const COST_COLORS = { sun: '#A8620A', sky: '#1765C4' };

/** The small dark pill "cost" below a button's text, with a price in stamina such as "x5". */
export const staminaCost = (label: string, tone: keyof typeof COST_COLORS, place: Place = {}): NodeSpec =>
  capsule(
    'cost',
    COST_COLORS[tone],
    { w: 0, h: 44, scale: 0.8, ...place },
    has(Layout, { grow: true, paddingLeft: 10, paddingRight: 18 }),
    picture('icon', 'common/res/prop/prop_1003', { w: 46, h: 46 }),
    text(label, '', 35, { color: '#FFFFFF', bold: true }),
  );

/** The components of every button: the press animation and the click sound. */
export const pressable = (props: Props<Button> = {}): ComponentSpec[] => [
  has(Button, { transition: 'scale', ...props }),
  has(FMButton),
];

/**
 * `button('btn_confirm', 'sky', '确认', { x: 140, y: -200, w: 230 })`. The text shrinks to fit. Tones: sun for
 * a screen's one main button, sky for secondary ones, leaf for free, buy and level-up, off for disabled.
 */
export function button(
  name: string,
  tone: ButtonTone,
  string: string,
  options: ButtonOptions = {},
): NodeSpec {
  const {
    size = 'l',
    fontSize,
    label = 'label',
    icon,
    video,
    countsToday,
    cost,
    button: props,
    inside = [],
    ...place
  } = options;
  const look = SIZES[size];
  const { w = WIDTHS[size] } = place;
  const contentWidth = w - 2 * look.side;
  const textSize = fontSize ?? look.fontSize;
  const up = look.up + (cost ? COST_ROOM : 0);
  const signs = [
    ...(video ? [videoMark(video, tone, textSize * 1.1, {}, countsToday ? name : undefined)] : []),
    ...(icon ? [node('icon', { w: textSize * 1.35, h: textSize * 1.35 }, has(Sprite, { path: icon }))] : []),
  ];
  const content =
    signs.length === 0
      ? text(label, string, textSize, { y: up, w: contentWidth, h: look.h * (cost ? 0.42 : 0.72), on: tone })
      : node(
          'content',
          { y: up, w: 0, h: look.h * 0.72 },
          has(Layout, { grow: true, spacingX: textSize * 0.2 }),
          has(FitWidth, { width: contentWidth }),
          ...signs,
          text(label, string, textSize, { on: tone }),
        );
  return node(
    name,
    { ...place, w, h: look.h },
    has(Sprite, { path: shapePath(`${look.shape}_${tone}` as ShapeName) }),
    ...pressable(props),
    content,
    ...(cost ? [staminaCost(cost, tone === 'sun' ? tone : 'sky', { y: look.up - 22 })] : []),
    ...(countsToday ? [badge(`${name}_today`, badgePlace(countsToday, w, look.h), '', `${name}_left`)] : []),
    ...inside,
  );
}

const badgePlace = (where: BadgePlace, w: number, h: number): Place =>
  where === 'corner' ? { x: w / 2 - 70, y: h / 2 - 5 } : { x: -w / 2 - 84, y: 3 };

/**
 * The mark of a rewarded-video button, a node named "video". It shows a gift, a play mark or a voucher, whichever a
 * tap would lead to. `button(..., { video: '复活' })` adds one; call this for a custom button. `counted` names a button
 * with `countsToday`.
 */
export function videoMark(
  video: AdPlace,
  tone: ButtonTone,
  width: number,
  place: Omit<Place, 'w' | 'h'> = {},
  counted?: string,
): NodeSpec {
  const color = tone === 'sun' || tone === 'leaf' ? tone : 'sky';
  return node(
    'video',
    { ...place, w: width, h: width * 0.83 },
    has(Sprite, { path: shapePath(`gift_${color}`) }),
    has(AdvoucherStatus, {
      place: video,
      playMark: shapePath(`video_${color}`),
      ...(counted && { button: part(counted, Button), leftToday: part(`${counted}_left`, Label) }),
    }),
  );
}

/** A square button with an icon: `squareButton('setBtn', 'sky', 'common/res/icon/sound')`. */
export const squareButton = (name: string, tone: ButtonTone, icon: string, place: Place = {}): NodeSpec =>
  node(
    name,
    place,
    has(Sprite, { path: shapePath(`square_${tone}`) }),
    ...pressable(),
    node('icon', { y: 5, w: 52, h: 52 }, has(Sprite, { path: icon })),
  );

/** The coral close button. */
export const closeButton = (name: string, place: Place = {}): NodeSpec =>
  node(name, place, has(Sprite, { path: shapePath('close') }), ...pressable());
