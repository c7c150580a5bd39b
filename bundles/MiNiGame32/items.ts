/* The pooled prefabs. */
import { has, prefab, Skeleton, Sprite } from '@/engine';
import { Game32Bullect } from '@/side/MiNiGame32/Game32Bullect';
import { Game32Player } from '@/side/MiNiGame32/Game32Player';
import { unitPrefabs } from '../kit/pot/prefabs';
import { pooled } from '../kit/side';
import { figures, sizeOf } from './ani/figures';

/** Wider than the figures: half of it adds to a unit's reach, which keeps the two fronts apart. */
const UNIT_WIDTH = 110;
/** Keeps the lowest row's feet clear of the mat's rim. */
const FOOT_MARGIN = 8;

export default pooled(
  [
    ...unitPrefabs(Game32Player, figures, (rank) => ({
      w: UNIT_WIDTH,
      h: sizeOf(rank) + 2 * FOOT_MARGIN,
      bar: { y: sizeOf(rank) * 0.55, w: 46 },
    })),
    prefab('Bullet', {}, has(Sprite), has(Game32Bullect)),
    prefab('ddos', {}, has(Skeleton, { data: figures.orb, autoplay: 'animation' })),
    prefab('hand', {}, has(Sprite, { path: 'MiNiGame32/res/parcel' })),
  ],
  'prefab/player',
);
