/*
 * Builds a strip of three lair pictures side by side and hands their sprites to the HallMapItem
 * component from left to right.
 */
import { has, part, prefab, Sprite } from '@/engine';
import { HallMapItem } from '@/hall/fighting/HallMapItem';
import { picture } from '../../kit/ui';

const TILE_WIDTH = 750;
const TILES = [0, 1, 2];

/**
 * Subtracting 1 centres the strip: the tiles stand at -750, 0 and 750. This offset fits three
 * tiles only.
 */
export default prefab(
  'HallMapItem',
  { w: TILES.length * TILE_WIDTH, h: 428 },
  has(HallMapItem, { chaoXueNodes: TILES.map((i) => part(`tile${i}`, Sprite)) }),
  ...TILES.map((i) => picture(`tile${i}`, 'home/res/bg/chaoxue/dong_1_1', { x: (i - 1) * TILE_WIDTH })),
);
