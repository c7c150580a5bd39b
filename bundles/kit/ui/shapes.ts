import { has, node, Sprite, type ComponentSpec, type NodeSpec, type Place } from '@/engine';
import type { Tone } from '@/ui/tones';

export type ButtonTone = 'sun' | 'sky' | 'leaf' | 'coral' | 'off';
export type PlasterTone = 'mint' | 'pink' | 'blue' | 'gold' | 'off' | 'skin';

/** The UI sprites in the folder "ui" of the bundle "common". */
export type ShapeName =
  | `button_${ButtonTone | `m_${ButtonTone}` | `s_${ButtonTone | 'lilac' | 'mint'}`}`
  | `square_${ButtonTone}`
  | `plaster_${PlasterTone}`
  | `weapon_${'q1' | 'q2' | 'q3' | 'q4' | 'q5' | 'lock'}`
  | `bubble_${'q1' | 'q2' | 'q3' | 'q4' | 'q5'}`
  | `pip_${'q1' | 'q2' | 'q3' | 'q4' | 'q5' | 'off'}`
  | `fill_${'leaf' | 'sun' | 'mint'}`
  | `${'video' | 'gift'}_${'sun' | 'sky' | 'leaf'}`
  | `unit_${'track' | 'fill'}`
  | `switch_${'on' | 'off'}`
  | `slot_${'free' | 'shut'}`
  | ('close' | 'pause' | 'back' | 'plus' | 'upgrade' | 'check' | 'down' | 'arrow' | 'knob' | 'knob_sun')
  | ('panel' | 'tray' | 'goods' | 'goods_ice' | 'track' | 'currency' | 'badge' | 'capsule' | 'tag' | 'speech')
  | ('tab' | 'tab_on' | 'tabbar' | 'rays' | 'glow' | 'sheen');

export const shapePath = (name: ShapeName) => `common/ui/${name}`;

/** A node showing a UI shape. With `w` and `h` it is stretched as a nine-slice. */
export const shape = (
  name: string,
  picture: ShapeName,
  place: Place = {},
  ...inside: (ComponentSpec | NodeSpec)[]
): NodeSpec => node(name, place, has(Sprite, { path: shapePath(picture) }), ...inside);

/** A small plain capsule in any colour, for tags and dark labels. */
export const capsule = (
  name: string,
  color: string,
  place: Place,
  ...inside: (ComponentSpec | NodeSpec)[]
): NodeSpec => node(name, place, has(Sprite, { path: shapePath('capsule'), color }), ...inside);

/** A sprite by "bundle/path", at its natural size unless `place` gives one. */
export const picture = (
  name: string,
  path: string,
  place: Place = {},
  ...inside: (ComponentSpec | NodeSpec)[]
): NodeSpec => node(name, place, has(Sprite, { path }), ...inside);

/** A divider line for panels. */
export const line = (y: number, w: number): NodeSpec =>
  node('line', { y, w, h: 4 }, has(Sprite, { color: '#EAD8C2' }));

export type { Tone };
