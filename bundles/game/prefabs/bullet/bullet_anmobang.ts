/*
 * Defines a 125 by 50 bullet that starts on daiji. Opacity is added here because Bullet_AnMoBang
 * takes a reference to it.
 */
import { Bullet_AnMoBang } from '@/battle/bullets/travelling/Bullet_AnMoBang';
import { has, Opacity, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_anmobang',
  { w: 125, h: 50, autoplay: 'daiji' },
  has(Bullet_AnMoBang, { anmobang: part('', Skeleton), op: part('', Opacity) }),
  has(Opacity),
);
