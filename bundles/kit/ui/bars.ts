import { has, node, part, ProgressBar, Slider, Sprite, Toggle, type NodeSpec, type Place } from '@/engine';
import { FMButton } from '@/ui/FMButton';
import { SliderFill } from '@/ui/SliderFill';
import { pressable } from './buttons';
import { shape, shapePath } from './shapes';
import { text } from './text';

export interface ProgressOptions extends Omit<Place, 'h'> {
  w: number;
  /** Green by default, gold when full or ready, mint for volumes. */
  tone?: 'leaf' | 'sun' | 'mint';
  /** 0 to 1. */
  progress?: number;
  /** Adds a label with this node name to the bar. */
  label?: string;
  /** The label's initial text. */
  string?: string;
}

/** A ProgressBar: `progress('expBar', { w: 300, label: 'expLabel' })`. */
export function progress(name: string, options: ProgressOptions): NodeSpec {
  const { tone = 'leaf', progress: share = 0, label, string = '', ...place } = options;
  const { w } = place;
  const fill = `${name}_fill`;
  return node(
    name,
    { ...place, h: 38 },
    has(Sprite, { path: shapePath('track') }),
    has(ProgressBar, { bar: part(fill, Sprite), length: w - 8, progress: share }),
    shape(fill, `fill_${tone}`, { x: 4 - w / 2, y: 2, w: w - 8, h: 26, anchorX: 0 }),
    ...(label
      ? [text(label, string, 23, { y: 3, w: w - 24, h: 34, color: '#FFFFFF', outline: '#143F58' })]
      : []),
  );
}

/** A volume Slider whose fill follows the knob: `slider('soundSlider', { w: 380 })`. */
export function slider(name: string, { w, ...place }: Place & { w: number }): NodeSpec {
  return node(
    name,
    { ...place, w, h: 54 },
    has(Slider, { handle: part(`${name}_knob`) }),
    shape('track', 'track', { w: w + 8, h: 38, y: -2 }),
    shape(
      'fill',
      'fill_mint',
      { x: -w / 2, w, h: 26, anchorX: 0 },
      has(SliderFill, { knob: part(`${name}_knob`) }),
    ),
    shape(`${name}_knob`, 'knob_sun', { y: -2 }),
  );
}

/** One state of a toggle: the knob on one side and the word on the other. */
const switchState = (word: string, side: -1 | 1): NodeSpec[] => [
  // Not bold: the heavy Korean font has a barred O.
  text('state', word, 21, { x: -23 * side, y: 3, w: 42, h: 28, color: '#FFFFFF' }),
  shape('knob', 'knob', { x: 29 * side, y: 2 }),
];

/** `toggle('musicToggle')` makes a Toggle that slides from grey to green. */
export const toggle = (name: string, place: Place = {}): NodeSpec =>
  node(
    name,
    place,
    has(Sprite, { path: shapePath('switch_off') }),
    has(Toggle, { mark: part(`${name}_on`) }),
    has(FMButton, { enableScale: false }),
    ...switchState('OFF', -1),
    shape(`${name}_on`, 'switch_on', {}, ...switchState('ON', 1)),
  );

export interface CurrencyOptions extends Omit<Place, 'h'> {
  /** Sprite path as "bundle/path". */
  icon: string;
  /** Node name of the amount label. */
  label?: string;
  /** Node name of the icon. */
  iconName?: string;
  /** Adds a green plus button with this node name. */
  plus?: string;
}

/** A currency counter: `currency('goldBar', { icon: 'common/res/prop/prop_1001', plus: 'addGold' })`. */
export function currency(name: string, options: CurrencyOptions): NodeSpec {
  const { icon, iconName = 'icon', label = 'countLabel', plus, w = plus ? 170 : 118, ...place } = options;
  return node(
    name,
    { ...place, w, h: 54 },
    has(Sprite, { path: shapePath('currency') }),
    text(label, '0', 27, {
      x: plus ? 7 : 17,
      y: 3,
      w: w - (plus ? 80 : 52),
      h: 40,
      color: '#FFFFFF',
      bold: true,
    }),
    node(iconName, { x: 17 - w / 2, y: 4, w: 62, h: 62 }, has(Sprite, { path: icon })),
    ...(plus
      ? [node(plus, { x: w / 2 - 10, y: 2 }, has(Sprite, { path: shapePath('plus') }), ...pressable())]
      : []),
  );
}
