import { has, Label, node, part, prefab, Skeleton, Sprite } from '@/engine';
import { SideButton } from '@/hall/fighting/SideButton';
import { RedPointItem } from '@/hall/RedPointItem';
import { picture, pressable, text } from '../../kit/ui';
import { redPoint } from '../hallKit';

export default prefab(
  'cblItem',
  { w: 124, h: 118 },
  ...pressable(),
  has(SideButton, {
    sprite: part('sprite', Sprite),
    skeleton: part('skeleton', Skeleton),
    label: part('label', Label),
    lock: part('lock'),
    redPoint: part('redPoint', RedPointItem),
  }),
  picture('sprite', 'home/res/fighting/hallIcon/setting', { y: 6 }),
  node('skeleton', { y: 6 }, has(Skeleton)),
  picture('lock', 'common/res/icon/lock', { x: 28, y: -4, w: 42, h: 42 }),
  text('label', '', 21, { y: -40, w: 118, h: 30, on: 'mint' }),
  redPoint('redPoint', { x: 30, y: 36 }),
);
