/* Prefab parts shared by the fighting tab and its popups. */
import { has, node, type ComponentSpec, type NodeSpec, type Place } from '@/engine';
import { Countdown } from '@/hall/Countdown';
import { pressable, shape, text, type TextOptions } from '../kit/ui';

/** An arrow button that points away from the middle of its parent. */
export const turnArrow = (
  name: string,
  place: Place & { x: number },
  ...inside: (ComponentSpec | NodeSpec)[]
): NodeSpec =>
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
