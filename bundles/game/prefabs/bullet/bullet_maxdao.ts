/*
 * Defines a 66 by 58 bullet with an Opacity and a tail node 45 left of centre, 12 beyond the
 * body's edge.
 */
import { Bullet_MaxDao } from '@/battle/bullets/travelling/Bullet_MaxDao';
import { has, node, Opacity, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_maxdao',
  { w: 66, h: 58 },
  has(Bullet_MaxDao, { opacityUi: part('', Opacity), tailNode: part('trailNode') }),
  has(Opacity),
  node('trailNode', { x: -45 }),
);
