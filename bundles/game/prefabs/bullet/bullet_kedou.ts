/*
 * Defines a 120 by 50 bullet with a marker node 70 right of centre, 10 beyond the body's edge.
 */
import { Bullet_KeDou } from '@/battle/bullets/travelling/Bullet_KeDou';
import { has, node } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_kedou', { w: 120, h: 50 }, has(Bullet_KeDou), node('maodian', { x: 70 }));
