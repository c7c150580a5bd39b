/*
 * Defines an area bullet with two child figures. The dianqiu figure plays from the start, while
 * ani has no autoplay and waits to be started.
 */
import { Bullet_ChuChanQi } from '@/battle/bullets/areas/Bullet_ChuChanQi';
import { has, node, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_chuchanqi',
  {},
  has(Bullet_ChuChanQi),
  node('ani', {}, has(Skeleton, { data: figures['bullet_chuchanqi.ani'] })),
  node('dianqiu', {}, has(Skeleton, { data: figures['bullet_chuchanqi.dianqiu'], autoplay: 'animation' })),
);
