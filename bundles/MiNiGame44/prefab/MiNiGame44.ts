/*
 * Assembles the game's root from the field, the HUD and an inactive `bg` that reuses the scenery.
 */
import { has, node } from '@/engine';
import { MiNiGame44 } from '@/side/MiNiGame44/MiNiGame44';
import { sideGame } from '../../kit/side';
import { counters, field, ground } from '../field';
import { hud } from '../hud';

export default sideGame(
  'MiNiGame44',
  has(MiNiGame44),
  node('bg', { active: false }, ground, counters),
  field,
  hud,
);
