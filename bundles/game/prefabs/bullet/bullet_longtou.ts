/*
 * Defines a round bullet of radius 45; note that the script is spelled Bullet_LongTong, unlike the
 * prefab.
 */
import { Bullet_LongTong } from '@/battle/bullets/travelling/Bullet_LongTong';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_longtou', { radius: 45 }, has(Bullet_LongTong));
