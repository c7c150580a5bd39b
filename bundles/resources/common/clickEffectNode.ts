/*
 * A skeleton for the click effect without autoplay: nothing moves until `ClickNodeItem` or another
 * caller plays it.
 */
import { has, part, prefab, Skeleton } from '@/engine';
import { ClickNodeItem } from '@/ui/ClickNodeItem';
import { figures } from '../ani/figures';

export default prefab(
  'clickEffectNode',
  {},
  has(Skeleton, { data: figures.clickEffectNode }),
  has(ClickNodeItem, { effectSpine: part('', Skeleton) }),
);
