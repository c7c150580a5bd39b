import { Bullet_DaoZhen } from '@/battle/bullets/Bullet_DaoZhen';
import { has, node, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_daozhen',
  { w: 42, h: 36 },
  has(Bullet_DaoZhen, { tailNode: part('trailNode') }),
  node('trailNode', { x: -30 }),
);
