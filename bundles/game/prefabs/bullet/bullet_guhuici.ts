/*
 * Defines a 56 by 36 bullet with an added Opacity, which Bullet_GuHui receives as uiop.
 */
import { Bullet_GuHui } from '@/battle/bullets/travelling/Bullet_GuHui';
import { has, Opacity, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_guhuici',
  { w: 56, h: 36 },
  has(Bullet_GuHui, { uiop: part('', Opacity) }),
  has(Opacity),
);
