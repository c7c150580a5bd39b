/*
 * Hands PrivierPath its two points by node name, so `point1` and `point2` must match the names
 * given to `part`; the numbered marker sits under its own `markers` node.
 */
import { has, node, part, prefab } from '@/engine';
import { PrivierPath } from '@/start/dev/PrivierPath';
import { capsule, text, TONES } from '../../kit/ui';

export default prefab(
  'PreviewPath',
  {},
  has(PrivierPath, { test1: part('point1'), test2: part('point2') }),
  node(
    'markers',
    {},
    capsule('marker', '#0B4C60', { w: 44, h: 44 }, text('number', '', 19, { color: '#FFFFFF', bold: true })),
  ),
  capsule('point2', TONES.sun[1], { w: 44, h: 44, scale: 0.5 }),
  capsule('point1', TONES.coral[1], { w: 44, h: 44, scale: 0.8 }),
);
