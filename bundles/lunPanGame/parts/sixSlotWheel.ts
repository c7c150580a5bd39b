/*
 * Builds the six-slot wheel and its hint. The slots are children of the disc and turn with it,
 * while the pointer and the pick effect are its siblings and stay at the top. Slot `i` sits at -60
 * * i degrees, so `slot1` is 60 degrees clockwise from the top.
 */
import { Graphics, has, node, type NodeSpec } from '@/engine';
import { rotateVector } from '@/side/MiNiGameCommon/vectors';
import { effectNode } from '../../kit/side/prefabs';
import { picture } from '../../kit/ui';
import { figures } from '../ani/figures';
import { SIX_SLOT_RADIUS, WHEEL_CENTRE } from '../layout';
import { deskHint, slot } from './iconControls';

/**
 * Drawn by the wheel's own node, so it lies behind the disc. `as const` keeps `kind` a literal
 * type, which a shape needs.
 */
const SHADOW = {
  kind: 'ellipse',
  x: 0,
  y: -10,
  radiusX: 230,
  radiusY: 230,
  paint: { fill: '#063246', alpha: 0.4 },
} as const;

/** The slots run clockwise from the top. */
export const sixSlotWheel = (): NodeSpec[] => [
  node(
    'wheel',
    WHEEL_CENTRE,
    has(Graphics, { shapes: [SHADOW] }),
    picture(
      'zhuanPanNode',
      'lunPanGame/texture/six/wheel',
      {},
      ...Array.from({ length: 6 }, (_, i) =>
        slot(`slot${i}`, rotateVector({ x: 0, y: SIX_SLOT_RADIUS }, -60 * i)),
      ),
    ),
    effectNode('chouzhongEffect', figures.picked, { y: SIX_SLOT_RADIUS }),
    picture('pointer', 'lunPanGame/texture/six/pointer', { y: 232 }),
  ),
  deskHint('拖入转盘\n相同的合成'),
];
