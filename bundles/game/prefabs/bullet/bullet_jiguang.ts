/*
 * Defines an area bullet with two rays, jiguang and jiguang1, built by one function and differing
 * in figure and width.
 */
import '@/battle/groups';
import { Bullet_JiGuang } from '@/battle/bullets/areas/Bullet_JiGuang';
import { BoxCollider, has, node, prefab, Skeleton } from '@/engine';
import { RAY } from '../../ani/beams';
import { figures } from '../../ani/figures';

/**
 * The name picks the node name, the figure and the width in RAY, so all three must agree. Shifting
 * the box by half its length puts one end at the node's origin.
 */
const ray = (name: 'jiguang' | 'jiguang1') =>
  node(
    name,
    {},
    has(Skeleton, { data: figures[`bullet_jiguang.${name}`] }),
    has(BoxCollider, { width: RAY[name], height: RAY.length, offsetY: RAY.length / 2, group: 'bullet' }),
  );

export default prefab('bullet_jiguang', {}, has(Bullet_JiGuang), ray('jiguang'), ray('jiguang1'));
