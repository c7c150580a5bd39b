/*
 * Defines a 120 by 100 bullet that starts on daiji1 and gives its script the Skeleton and the
 * added Opacity.
 */
import { Bullet_ZhuaZhi } from '@/battle/bullets/travelling/Bullet_ZhuaZhi';
import { has, Opacity, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_zhuazhi',
  { w: 120, h: 100, autoplay: 'daiji1' },
  has(Bullet_ZhuaZhi, { zhuazhi: part('', Skeleton), uiop: part('', Opacity) }),
  has(Opacity),
);
