/* The pooled prefabs. */
import { Game31Player } from '@/side/MiNiGame31/Game31Player';
import { unitPrefabs } from '../kit/pot/prefabs';
import { pooled } from '../kit/side';
import { figures, sizeOf } from './ani/figures';

/** The share of a figure's square that its body fills. Fighters stop where their bodies almost touch. */
const BODY_WIDTH = 0.7;

export default pooled(
  unitPrefabs(Game31Player, figures, (rank) => ({
    w: sizeOf(rank) * BODY_WIDTH,
    h: sizeOf(rank),
    bar: { y: sizeOf(rank) * 0.54, w: 22 },
  })),
  'prefab/player',
);
