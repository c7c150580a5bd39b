/*
 * Builds the 124 by 118 side button: a settings picture as default icon, an empty Skeleton at the
 * same spot, then lock, caption and red point on top.
 */
import { has, node, prefab, Skeleton } from '@/engine';
import { SideButton } from '@/hall/fighting/SideButton';
import { picture, pressable, text } from '../../kit/ui';
import { redPoint } from '../hallKit';

export default prefab(
  'cblItem',
  { w: 124, h: 118 },
  ...pressable(),
  has(SideButton),
  picture('sprite', 'home/res/fighting/hallIcon/setting', { y: 6 }),
  node('skeleton', { y: 6 }, has(Skeleton)),
  picture('lock', 'common/res/icon/lock', { x: 28, y: -4, w: 42, h: 42 }),
  text('label', '', 21, { y: -40, w: 118, h: 30, on: 'mint' }),
  redPoint('redPoint', { x: 30, y: 36 }),
);
