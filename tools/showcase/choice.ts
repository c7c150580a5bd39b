/*
 * Builds the button from two faces of equal size. The toggle's mark is the gold face, which lies
 * over the lilac one when checked.
 */
import { has, part, Toggle, type NodeSpec } from '@/engine';
import { shape, text } from '../../bundles/kit/ui';

/** A small radio button; the selected one is gold. */
export function choice(
  name: string,
  string: string,
  { w, checked = false }: { w: number; checked?: boolean },
): NodeSpec {
  // Shared by both labels, so the text does not move when the state changes.
  const box = { y: 4, w: w - 26, h: 40 };
  return shape(
    name,
    'button_s_lilac',
    { w, h: 62 },
    has(Toggle, { transition: 'scale', mark: part(`${name}_on`), checked }),
    text('label', string, 23, { ...box, bold: true }),
    shape(`${name}_on`, 'button_s_sun', { w, h: 62 }, text('label', string, 23, { ...box, on: 'sun' })),
  );
}
