import {
  Button,
  has,
  Layout,
  node,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type Place,
  type Props,
} from '@/engine';
import { AdvoucherStatus } from '@/platform/AdvoucherStatus';
import { FitWidth } from '@/ui/FitWidth';
import { FMButton } from '@/ui/FMButton';
import { shapePath, type ButtonTone, type ShapeName } from './shapes';
import { text } from './text';

/** Picture, its height with the shadow, type size, room for the content, how far above the middle the face lies. */
const SIZES = {
  l: { shape: 'button', h: 111, fontSize: 42, side: 34, up: 7 },
  m: { shape: 'button_m', h: 85, fontSize: 31, side: 24, up: 5 },
  s: { shape: 'button_s', h: 62, fontSize: 25, side: 15, up: 4 },
} as const;

const WIDTHS = { l: 250, m: 180, s: 140 } as const;

export interface ButtonOptions extends Omit<Place, 'h'> {
  /** Large (42 px type), medium (31) or small (25). */
  size?: keyof typeof SIZES;
  fontSize?: number;
  /** The name of the label, where code or bindings reach for it. */
  label?: string;
  /** A picture before the text, by "bundle/path". */
  icon?: string;
  /** The sign of a rewarded video before the text. */
  video?: boolean;
  button?: Props<Button>;
  /** Badges and the like, above the button. */
  inside?: NodeSpec[];
}

/** What every button has: it is pressed in and clicks. */
export const pressable = (props: Props<Button> = {}): ComponentSpec[] => [
  has(Button, { transition: 'scale', ...props }),
  has(FMButton),
];

/**
 * `button('btn_confirm', 'sky', '确认', { x: 140, y: -200, w: 230 })`. One large sun button a screen, sky for the
 * second, leaf for what is free, bought or levelled up, off for what can't be used. Its text shrinks into it.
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
    button: props,
    inside = [],
    ...place
  } = options;
  const look = SIZES[size];
  const { w = WIDTHS[size] } = place;
  const room = w - 2 * look.side;
  const letters = fontSize ?? look.fontSize;
  const signs = [
    ...(video ? [videoMark(tone, letters * 1.1)] : []),
    ...(icon ? [node('icon', { w: letters * 1.35, h: letters * 1.35 }, has(Sprite, { path: icon }))] : []),
  ];
  const content =
    signs.length === 0
      ? text(label, string, letters, { y: look.up, w: room, h: look.h * 0.72, on: tone })
      : node(
          'content',
          { y: look.up, w: 0, h: look.h * 0.72 },
          has(Layout, { grow: true, spacingX: letters * 0.2 }),
          has(FitWidth, { width: room }),
          ...signs,
          text(label, string, letters, { on: tone }),
        );
  return node(
    name,
    { ...place, w, h: look.h },
    has(Sprite, { path: shapePath(`${look.shape}_${tone}` as ShapeName) }),
    ...pressable(props),
    content,
    ...inside,
  );
}

/**
 * The mark of a rewarded-video button, a node named "video". It shows a gift, a play mark or a voucher, whichever a
 * tap would lead to. `button(..., { video: true })` adds one; call this for a custom button.
 */
export function videoMark(tone: ButtonTone, width: number, place: Omit<Place, 'w' | 'h'> = {}): NodeSpec {
  const color = tone === 'sun' || tone === 'leaf' ? tone : 'sky';
  return node(
    'video',
    { ...place, w: width, h: width * 0.83 },
    has(Sprite, { path: shapePath(`gift_${color}`) }),
    has(AdvoucherStatus, { playMark: shapePath(`video_${color}`) }),
  );
}

/** A square one with a picture: `squareButton('setBtn', 'sky', 'common/res/icon/sound')`. */
export const squareButton = (name: string, tone: ButtonTone, icon: string, place: Place = {}): NodeSpec =>
  node(
    name,
    place,
    has(Sprite, { path: shapePath(`square_${tone}`) }),
    ...pressable(),
    node('icon', { y: 5, w: 52, h: 52 }, has(Sprite, { path: icon })),
  );

/** The coral one with a cross. */
export const closeButton = (name: string, place: Place = {}): NodeSpec =>
  node(name, place, has(Sprite, { path: shapePath('close') }), ...pressable());
