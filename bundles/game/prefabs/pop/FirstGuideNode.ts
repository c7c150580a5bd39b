import { Graphics, has, Layout, node, part, point, prefab, Skeleton, type NodeSpec } from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { FirstGuideNode } from '@/ui/guide/FirstGuideNode';
import { capsule, text, TONES } from '../../../kit/ui';
import { figures } from '../../ani/figures';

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

export default prefab(
  'FirstGuideNode',
  {},
  has(FirstGuideNode, { shouNode: part('shouNode'), closeBtnNode: part('closeBtnNode') }),
  // A touch anywhere closes the hint.
  node('closeBtnNode', { w: 3000, h: 5000 }),
  arrow('left', -1),
  arrow('right', 1),
  capsule(
    'words',
    '#0B4C60',
    { y: 290, w: 0, h: 62 },
    has(Layout, { grow: true, paddingLeft: 34, paddingRight: 34 }),
    has(FitWidth, { width: 690 }),
    text('label', '左右滑动，移动角色进行攻击', 30, { y: 1, color: '#FFFFFF' }),
  ),
  node('shouNode', {}, node('hand', { y: 40, scale: 1.15 }, has(Skeleton, { data: figures.GuideShou }))),
);
