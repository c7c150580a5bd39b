/*
 * Defines a 50 by 50 bullet driven by Bullet_BangZhi_qiu.
 */
import { Bullet_BangZhi_qiu } from '@/battle/bullets/travelling/Bullet_BangZhi_qiu';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_bangzhi_qiu', { w: 50, h: 50 }, has(Bullet_BangZhi_qiu));
