/*
 * Defines a 116 by 116 bullet that gives Bullet_JiuJin its Skeleton and the Opacity added here.
 */
import { Bullet_JiuJin } from '@/battle/bullets/travelling/Bullet_JiuJin';
import { has, Opacity, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_jiujin',
  { w: 116, h: 116 },
  has(Bullet_JiuJin, { jiujin: part('', Skeleton), uiop: part('', Opacity) }),
  has(Opacity),
);
