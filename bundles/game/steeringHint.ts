import {
  has,
  Layout,
  node,
  PassInput,
  prefab,
  Skeleton,
  type NodeSpec,
  type Prefab,
  type Props,
} from '@/engine';
import { FitWidth } from '@/ui/FitWidth';
import { FirstGuideNode } from '@/ui/guide/FirstGuideNode';
import { capsule, text } from '../kit/ui';
import { figures } from './ani/figures';

/** A hint on how to steer the nurse, with its words at the height `y`. */
export const steeringHint = (
  name: string,
  words: string,
  y: number,
  props: Props<FirstGuideNode>,
  ...decoration: NodeSpec[]
): Prefab =>
  prefab(
    name,
    {},
    has(FirstGuideNode, props),
    // A touch anywhere closes the hint. It also moves the nurse or presses a button.
    node('closeBtnNode', { w: 3000, h: 5000 }, has(PassInput)),
    ...decoration,
    capsule(
      'words',
      '#0B4C60',
      { y, w: 0, h: 62 },
      has(Layout, { grow: true, paddingLeft: 34, paddingRight: 34 }),
      has(FitWidth, { width: 690 }),
      text('label', words, 30, { y: 1, color: '#FFFFFF' }),
    ),
    node('shouNode', {}, node('hand', { y: 40, scale: 1.15 }, has(Skeleton, { data: figures.GuideShou }))),
  );
