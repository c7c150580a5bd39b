/*
 * Defines a plain figure that plays from the start, with no script.
 */
import { has, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab('item_point', {}, has(Skeleton, { data: figures.item_point, autoplay: 'animation' }));
