/*
 * Defines a round bullet of radius 28 driven by Bullet_jiazhi.
 */
import { Bullet_jiazhi } from '@/battle/bullets/travelling/Bullet_jiazhi';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_jiazhi', { radius: 28 }, has(Bullet_jiazhi));
