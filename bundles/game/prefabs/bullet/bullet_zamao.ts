/*
 * Defines an 80 by 90 bullet that starts on daiji and gives its script the Skeleton.
 */
import { Bullet_ZaMao } from '@/battle/bullets/travelling/Bullet_ZaMao';
import { has, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_zamao',
  { w: 80, h: 90, autoplay: 'daiji' },
  has(Bullet_ZaMao, { skeleton: part('', Skeleton) }),
);
