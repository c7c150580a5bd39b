/*
 * Defines a 60 by 60 bullet driven by Bullet_AiXin.
 */
import { Bullet_AiXin } from '@/battle/bullets/travelling/Bullet_AiXin';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_aixin', { w: 60, h: 60 }, has(Bullet_AiXin));
