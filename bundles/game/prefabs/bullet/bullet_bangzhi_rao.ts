/*
 * Defines a 460 by 460 bullet driven by the swinging script Bullet_BangZhi_Rao.
 */
import { Bullet_BangZhi_Rao } from '@/battle/bullets/swinging/Bullet_BangZhi_Rao';
import { has } from '@/engine';
import { bullet } from '../../bullet';

export default bullet('bullet_bangzhi_rao', { w: 460, h: 460 }, has(Bullet_BangZhi_Rao));
