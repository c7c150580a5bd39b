/*
 * Defines a wide round bullet of radius 365, with an Opacity that its swinging script receives as
 * uiop.
 */
import { Bullet_JiuJin_Rao } from '@/battle/bullets/swinging/Bullet_JiuJin_Rao';
import { has, Opacity, part } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_jiujin_rao',
  { radius: 365 },
  has(Bullet_JiuJin_Rao, { uiop: part('', Opacity) }),
  has(Opacity),
);
