/* Everything that the world camera shows. */
import {
  BoxCollider,
  Camera,
  has,
  node,
  part,
  ShownBy,
  Skeleton,
  Sprite,
  type NodeSpec,
  type Point,
} from '@/engine';
import { Game44Courier } from '@/side/MiNiGame44/Game44Courier';
import type { Goods } from '@/side/MiNiGame44/Game44Shop';
import { MiNiGame44Cicrle } from '@/side/MiNiGame44/MiNiGame44Cicrle';
import { MiniGame44Table } from '@/side/MiNiGame44/MiniGame44Table';
import { DepthOrder } from '@/side/MiNiGameCommon/DepthOrder';
import { effectNode, numberLabel } from '../kit/side';
import { capsule, picture, text } from '../kit/ui';
import { figures } from './ani/figures';
import { COUNTER_WIDTH, ENEMY_LAYER_Y, FRONT, ROOM, SCENERY, tablePlaces, TABLES } from './floorPlan';

/**
 * The centre of the right counter, which begins at the door's edge: (190 + 405) / 2 = 297.5, so it
 * covers x from 95 to 500. That is 30 past the inside of the side wall at 470, which leaves no gap
 * in the corner.
 */
const COUNTER_X = (FRONT.doorWidth + COUNTER_WIDTH) / 2;
/**
 * The top edge of the front, 209 + 76 / 2 = 247. The walkable area includes the doorway, so
 * `mapNode` runs from here down to -980: 1227 high, centred on -366.5.
 */
const FLOOR_TOP = FRONT.y + FRONT.height / 2;

/** The nodes as they are given, and their mirror images on the left. */
const mirrored = (name: string, ...half: NodeSpec[]): NodeSpec =>
  node(name, {}, node('left', { scaleX: -1 }, ...half), node('right', {}, ...half));

/**
 * Only the right half is described. Each half starts at x = -4, so the two overlap around the
 * centre line and show no seam there. The street rises from 207 and the canteen hangs from 209,
 * which gives the same kind of overlap across the front.
 */
export const ground = mirrored(
  'ground',
  picture('street', 'MiNiGame44/res/street', { x: SCENERY.left, y: FRONT.y - 2, anchorX: 0, anchorY: 0 }),
  picture('canteen', 'MiNiGame44/res/canteen', { x: SCENERY.left, y: FRONT.y, anchorX: 0, anchorY: 1 }),
  picture('hedge', 'MiNiGame44/res/hedge', { x: ROOM.halfWidth + 20, y: FRONT.y + 4, anchorX: 0 }),
);

/**
 * Kept apart from `ground`, because the field adds it after the enemies and the owners: the
 * awnings must cover whoever stands behind the counter.
 */
export const counters = mirrored(
  'counters',
  picture('awning', 'MiNiGame44/res/awning', { x: COUNTER_X, y: FRONT.y - 7 }),
);

/** The node is small enough for the courier to walk straight across it without paying. */
const circle = (goods: Goods, title: string, x: number): NodeSpec =>
  node(
    goods,
    { x, w: 120, h: 120 },
    has(MiNiGame44Cicrle),
    picture(
      'pad',
      `MiNiGame44/res/pad_${goods}`,
      {},
      node('quan_1', {}, has(Sprite, { path: 'MiNiGame44/res/padRing', fillFrom: 'clockwise', filled: 0 })),
      picture('emblem', `MiNiGame44/res/emblem_${goods}`, { y: 12 }),
    ),
    text('title', title, 22, {
      y: 84,
      w: 110,
      h: 44,
      lineHeight: 22,
      wrap: true,
      valign: 'bottom',
      color: '#FFFFFF',
      outline: '#7A3D22',
      bold: true,
    }),
    capsule('tag', '#0B3A58', { y: -44, w: 108, h: 34, opacity: 215 }),
    node(
      'price',
      { y: -44 },
      picture('bowl', 'MiNiGame44/res/food', { x: -38, y: 2, scale: 0.55 }),
      numberLabel('numLab', 25, 66, { x: 14 }, { outline: null }),
    ),
    text('maxLab', 'MAX', 24, { y: -44, color: '#FFE36B', active: false }),
  );

/** The node's size blocks the courier. It is lower than the rows are apart, which leaves aisles between them. */
const table = (place: Point, index: number): NodeSpec =>
  node(
    `table${index + 1}`,
    { ...place, w: 70, h: 44 },
    has(BoxCollider, { group: 'arenaTable', width: 84, height: 72 }),
    has(MiniGame44Table),
    node('table', { opacity: 255 }, has(Skeleton, { data: figures.table, behind: index * 0.37 })),
  );

/**
 * Later children are drawn over earlier ones, so this order is the layering: floor and circles,
 * the crowd at the door, counters, tables, the courier, then projectiles and effects. The world
 * camera is a child of `playerNode` and therefore moves with the courier; `ShownBy` finds it by
 * its node name. The two wall nodes cover x from 95 to 500 on each side and leave the 190 wide
 * doorway open. The table rows run from y = -132 to -836, since four pitches of 88 lie on either
 * side of -484.
 */
export const field = node(
  'field',
  {},
  has(ShownBy, { camera: part('miniGame44Camera', Camera) }),
  ground,
  node('mapNode', { y: (FLOOR_TOP + ROOM.bottom) / 2, w: 2 * ROOM.halfWidth, h: FLOOR_TOP - ROOM.bottom }),
  picture('endNode', 'MiNiGame44/res/doormat', { y: FRONT.y - 10, w: FRONT.doorWidth - 10, h: FRONT.height }),
  node(
    'cicrleNode',
    { y: 56 },
    circle('up', '升级骑手', -305),
    circle('melee', '近战骑手', -182),
    circle('long', '远程骑手', 182),
    circle('pack', '打包效率', 305),
  ),
  node('enemyNode', { y: ENEMY_LAYER_Y, w: 700, h: 100 }, has(DepthOrder)),
  node('ownerNode', { y: 325, w: 680, h: 160 }, has(DepthOrder)),
  counters,
  node('leftWall', { x: -COUNTER_X, y: FRONT.y, w: COUNTER_WIDTH, h: FRONT.height }),
  node('rightWall', { x: COUNTER_X, y: FRONT.y, w: COUNTER_WIDTH, h: FRONT.height }),
  node('shouyingNode', { x: 128, y: FRONT.y }, has(Skeleton, { data: figures.cashier, autoplay: 'daiji' })),
  node('tableNode', { y: TABLES.centreY, w: 870, h: 840 }, ...tablePlaces.map(table)),
  node(
    'playerNode',
    { w: 50, h: 100 },
    has(Game44Courier),
    node('miniGame44Camera', {}, has(Camera)),
    node('playerSp', {}, has(Skeleton, { data: figures.courier, autoplay: 'daiji' })),
    effectNode('levelUpSp', figures.levelUp),
  ),
  node('knifeNode', {}),
  node('bullectNode', {}),
  node('effectNode', {}),
  node('coinNode', {}),
  node('hitNode', {}),
);
