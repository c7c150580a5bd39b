/*
 * Defines a 52 by 46 bullet whose tail node sits 36 left of centre, 10 beyond the body's edge at
 * 26.
 */
import { Bullet_DaoZhen } from '@/battle/bullets/travelling/Bullet_DaoZhen';
import { has, node, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_daozhen',
  { w: 52, h: 46 },
  has(Bullet_DaoZhen, { tailNode: part('trailNode') }),
  node('trailNode', { x: -36 }),
);
