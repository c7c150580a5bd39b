/*
 * Defines the hint for sliding left and right: the shared steering hint with its words at height
 * 290 and an arrow on either side.
 */
import { Graphics, has, node, point, type NodeSpec } from '@/engine';
import { TONES } from '../../../kit/ui';
import { steeringHint } from '../../steeringHint';

/**
 * Both strokes of an arrow follow these points. The white one is 28 wide and the coloured one over
 * it 17, which leaves a white rim of 5.5 on each side.
 */
const TIP = [point(-14, 30), point(16, 0), point(-14, -30)];

/** Points right for `side` 1 and left for -1. */
const arrow = (name: string, side: number): NodeSpec =>
  node(
    name,
    { x: side * 305, y: -60, scaleX: side },
    has(Graphics, {
      shapes: [
        { kind: 'path', points: TIP, closed: false, paint: { line: '#FFFFFF', width: 28 } },
        { kind: 'path', points: TIP, closed: false, paint: { line: TONES.sun[1], width: 17 } },
      ],
    }),
  );

export default steeringHint(
  'FirstGuideNode',
  '左右滑动，移动角色进行攻击',
  290,
  {},
  arrow('left', -1),
  arrow('right', 1),
);
