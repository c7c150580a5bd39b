/*
 * Builds a prefab with one 400 by 400 node that shows a sprite.
 */
import { has, node, prefab, Sprite } from '@/engine';

export default prefab('Scene', {}, node('coin', { w: 400, h: 400 }, has(Sprite, { path: 'toys/coin' })));
