import { has, Label, node, type NodeSpec, type Place, type Props } from '@/engine';
import { TONES, type Tone } from '@/ui/tones';

/** The background of a text. Coloured shapes get white text with a matching outline; paper gets dark text. */
export type Ground = Tone | 'paper' | 'soft' | 'dim';

const INK: Partial<Record<Ground, Props<Label>>> = {
  paper: { color: '#2B1A52' },
  /** Secondary text on paper. */
  soft: { color: '#6B5A8E' },
  /** Text directly on a popup's dark backdrop. */
  dim: { color: '#CDEBFF' },
};

export const inkOn = (ground: Ground): Props<Label> =>
  INK[ground] ?? { color: '#FFFFFF', outline: TONES[ground as Tone][3] };

/** The colour for a highlighted number in white text: `<color=#FFE36B>3</color>`. */
export const HIGHLIGHT = '#FFE36B';

const PLACE_KEYS = new Set<unknown>([
  ...['x', 'y', 'w', 'h', 'anchorX', 'anchorY'],
  ...['scale', 'scaleX', 'scaleY', 'angle', 'opacity', 'active'],
]);

export type TextOptions = Place & Omit<Props<Label>, 'string' | 'fontSize'> & { on?: Ground };

/**
 * A label: `text('nameLabel', '金币', 31, { y: 40, w: 300, h: 40 })`. With `w` and `h` it shrinks to fit that
 * box; with `w` alone it wraps and grows downwards; with neither it takes the width of its text. Font sizes:
 * popup titles 60, ribbons 42, headings 34, amounts 27 to 30, body 25, captions 21 to 23.
 */
export function text(name: string, string: string, fontSize: number, options: TextOptions = {}): NodeSpec {
  const { on = 'paper', ...rest } = options;
  const place: Record<string, unknown> = {};
  const props: Record<string, unknown> = {};
  for (const [key, value] of Object.entries(rest)) (PLACE_KEYS.has(key) ? place : props)[key] = value;
  // Without a width, anchor the node at the aligned end of the text.
  if (options.w === undefined && options.align && options.align !== 'center') {
    place.anchorX ??= options.align === 'left' ? 0 : 1;
  }
  return node(name, place, has(Label, { string, fontSize, ...inkOn(on), ...props }));
}
