import { has, Layout, node, Sprite, type NodeSpec, type Place } from '@/engine';
import { TONES } from '@/ui/tones';
import { shapePath } from './shapes';
import { text } from './text';

/** The style of small text on a badge. */
export const onBadge = { color: '#FFFFFF', outline: TONES.coral[2], outlineWidth: 4 } as const;

/**
 * A red badge: `badge('redPoint', { x: 80, y: 30 })`. To show a number instead of `!`, bind the label by its
 * name.
 */
export const badge = (name: string, place: Place = {}, string = '!', label = 'label'): NodeSpec =>
  node(
    name,
    { h: 37, ...place },
    has(Sprite, { path: shapePath('badge') }),
    has(Layout, { grow: true, paddingLeft: 12, paddingRight: 12 }),
    text(label, string, 21, { y: 1, ...(string === '!' ? { color: '#FFFFFF', bold: true } : onBadge) }),
  );
