/*
 * Defines a round bullet of radius 35 driven by Bullet_DianQiu.
 */
import { Bullet_DianQiu } from '@/battle/bullets/travelling/Bullet_DianQiu';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_dianqiu', { radius: 35 }, has(Bullet_DianQiu));
