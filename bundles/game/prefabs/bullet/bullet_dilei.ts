/*
 * Defines a 60 by 60 bullet driven by Bullet_DiLei.
 */
import { Bullet_DiLei } from '@/battle/bullets/travelling/Bullet_DiLei';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_dilei', { w: 60, h: 60 }, has(Bullet_DiLei));
