/* The pieces that the board's sections are built from. */
import {
  CircleCollider,
  has,
  node,
  part,
  prefab,
  Sprite,
  type ComponentSpec,
  type NodeSpec,
  type Prefab,
} from '@/engine';
import { BouncyBody } from '@/side/sub0/board/BouncyBody';
import { RADIUS, type PieceKind } from '@/side/sub0/board/layout';
import { Wall } from '@/side/sub0/board/Wall';
import { numberLabel } from '../kit/side';
import { HIGHLIGHT, picture, text } from '../kit/ui';

/** The opacity of a piece that is not wholly in view yet. */
const DORMANT = 90;
const INK = '#2B1A52';

/**
 * Looked up by name within a prefab, so each piece below needs a Sprite node called 'face'. The
 * wall has it inside 'body'.
 */
const face = part('face', Sprite);

/**
 * A piece starts dimmed and with its collider off, so nothing can hit it until the collider is
 * enabled. The node's box is the square around the circle.
 */
const piece = (name: string, radius: number, ...inside: (ComponentSpec | NodeSpec)[]): Prefab =>
  prefab(
    name,
    { w: 2 * radius, h: 2 * radius, opacity: DORMANT },
    has(CircleCollider, { group: 'bouncePiece', radius, enabled: false }),
    ...inside,
  );

/**
 * The Record type demands a prefab for every PieceKind, so a new kind doesn't compile without one.
 * Both bumpers use BouncyBody with the same radius and differ in options and picture.
 */
export const piecePrefabs: Readonly<Record<PieceKind, Prefab>> = {
  wall: piece(
    'wall',
    RADIUS.wall,
    has(Wall, { face, touchSound: 'knock' }),
    node(
      'body',
      {},
      picture('face', 'sub0/res/icon/wall_2'),
      picture('icon', 'sub0/res/gift', { y: 18 }),
      picture('ammoIcon', 'sub0/res/pill', { y: 2 }),
      numberLabel('hpLab', 42, 84, { y: 2 }),
    ),
    text('desc', '', 22, {
      y: -77,
      w: 150,
      h: 46,
      wrap: true,
      valign: 'top',
      lineHeight: 22,
      color: HIGHLIGHT,
      outline: INK,
    }),
  ),
  spring: piece(
    'spring',
    RADIUS.bumper,
    has(BouncyBody, { face, bouncyScale: 2 }),
    picture('face', 'sub0/res/spring'),
  ),
  ammoBumper: piece(
    'ammoBumper',
    RADIUS.bumper,
    has(BouncyBody, { face, isAmmo: true }),
    picture('face', 'sub0/res/ammoBumper'),
  ),
};
