/*
 * Builds four translucent coloured cells, inactive at first, and hands them to TestRect by node
 * name, next to a small corner dot.
 */
import { has, node, part, prefab, Sprite } from '@/engine';
import { TestRect } from '@/start/dev/TestRect';
import { capsule, text, TONES } from '../../kit/ui';

/**
 * Anchors of 0 put a cell's origin at its lower left corner, so it extends right and up from its
 * position.
 */
const CELLS = (['sky', 'sun', 'coral', 'leaf'] as const).map((tone) =>
  node(
    `cell_${tone}`,
    { w: 1, h: 1, anchorX: 0, anchorY: 0, opacity: 110, active: false },
    has(Sprite, { color: TONES[tone][1] }),
    text('number', '', 44, { x: 30, y: 34, on: tone }),
  ),
);

/** Add this prefab to a running battle. */
export default prefab(
  'testRect',
  {},
  has(TestRect, { cells: CELLS.map(({ name }) => part(name)) }),
  ...CELLS,
  capsule('corner', '#2B1A52', { w: 44, h: 44, scale: 0.4 }),
);
