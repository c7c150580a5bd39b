import { Bullet_LongTong } from '@/battle/bullets/Bullet_LongTong';
import { has, node, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_longtou',
  { w: 80, h: 70 },
  has(Bullet_LongTong, { tailNode: part('trailNode') }),
  node('trailNode', { x: -20 }),
);
