/* Prefab parts shared by the fighting tab and its popups. */
import { Animation, ClipData, has, node, type NodeSpec, type Place } from '@/engine';
import { Countdown } from '@/hall/Countdown';
import { pressable, shape, text, type TextOptions } from '../kit/ui';

const loop = (name: string, len: number, moves: Record<string, string>) =>
  new ClipData(name, { len, loop: true, keys: { '': moves } });

export const hallClips = {
  breathe: loop('breathe', 1.6, { s: '0 1, .8 1.04, 1.6 1' }),
  spin: loop('spin', 18, { r: '0 0, lin 18 -360' }),
};

/** Slowly turning rays behind something that can be claimed. */
export const rays = (name: string, size: number, place: Place = {}): NodeSpec =>
  shape(
    name,
    'rays',
    { ...place, w: size, h: size },
    has(Animation, { clips: [hallClips.spin], autoplay: true }),
  );

/** An arrow button that points away from the middle of its parent. */
export const turnArrow = (name: string, place: Place & { x: number }, ...inside: NodeSpec[]): NodeSpec =>
  node(
    name,
    { ...place, w: 62, h: 84 },
    ...pressable(),
    shape('arrow', 'arrow', { scaleX: -Math.sign(place.x) }),
    ...inside,
  );

/** A label with a `Countdown`. */
export function countdown(name: string, fontSize: number, options: TextOptions): NodeSpec {
  const label = text(name, '', fontSize, options);
  return { ...label, components: [...label.components, has(Countdown)] };
}
