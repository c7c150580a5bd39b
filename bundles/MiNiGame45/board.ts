/* The playing field, which slides between the two phases. */
import { has, node, point, PolygonCollider, RADIANS, Skeleton, type NodeSpec } from '@/engine';
import { Game45Base } from '@/side/MiNiGame45/Game45Base';
import { Game45Garden } from '@/side/MiNiGame45/Game45Garden';
import { Game45Sprinkler } from '@/side/MiNiGame45/Game45Sprinkler';
import { BOARD_Y } from '@/side/MiNiGame45/MiNiGame45';
import { MiNiGame45Plant } from '@/side/MiNiGame45/MiNiGame45Plant';
import { radiusOf, RINGS } from '@/side/MiNiGame45/rings';
import { DepthOrder } from '@/side/MiNiGameCommon/DepthOrder';
import { BACKDROP, lifeBar, numberLabel } from '../kit/side';
import { picture } from '../kit/ui';
import { figures } from './ani/figures';

/** The lawn is taller than a backdrop, because the board slides. */
const LAWN_HEIGHT = 2040;
const SPRINKLER_Y = -508;
/** Monsters appear at the path's top and leave it at its bottom. A longer path gives the plants more time. */
const PATH = { top: 482, bottom: -150, width: 560 };
/** A sweep counts when a stick leaves this angle on either side of a plant. A rage turns less than this per update. */
const SWEPT_DEGREES = 11;

function disc(ring: number, index: number, name: string): NodeSpec {
  const radius = radiusOf(RINGS[ring]);
  const angle = ((index + 0.5) * 360) / RINGS[ring].beds;
  const corner = (x: number, side: number) =>
    point(x, side * (radius + x) * Math.tan(SWEPT_DEGREES * RADIANS));
  return node(
    name,
    { x: radius * Math.cos(angle * RADIANS), y: radius * Math.sin(angle * RADIANS), angle, active: false },
    has(PolygonCollider, {
      group: 'gardenDisc',
      points: [corner(-25, -1), corner(25, -1), corner(25, 1), corner(-25, 1)],
    }),
    has(MiNiGame45Plant, { ring }),
    picture('soil', `MiNiGame45/res/icon/tudi_${ring + 1}`),
  );
}

const discs = RINGS.flatMap(({ beds }, ring) =>
  Array.from({ length: beds }, (_, index) => [ring, index]),
).map(([ring, index], i) => disc(ring, index, `tudi_${i + 1}`));

export const board = node(
  'bgNode',
  { y: BOARD_Y.building },
  picture('lawn', 'MiNiGame45/res/lawn', {
    y: BACKDROP.h / 2 - BOARD_Y.fighting,
    w: BACKDROP.w,
    h: LAWN_HEIGHT,
    anchorY: 1,
  }),
  node(
    'beds',
    { y: SPRINKLER_Y },
    node('garden', {}, has(Game45Garden), ...discs),
    picture(
      'sprinkler',
      'MiNiGame45/res/sockets',
      {},
      has(Game45Sprinkler),
      ...[0, 90, 180, 270].map((angle) => node(`stick_${angle}`, { angle })),
    ),
    node(
      'base',
      { w: 90, h: 90 },
      has(Game45Base),
      picture('hub', 'MiNiGame45/res/hub'),
      node('nurse', { y: 22 }, has(Skeleton, { data: figures.nurse, autoplay: 'daiji' })),
    ),
  ),
  node(
    'enemyNode',
    { y: (PATH.top + PATH.bottom) / 2, w: PATH.width, h: PATH.top - PATH.bottom },
    has(DepthOrder),
  ),
  node('myHeroNode', { y: SPRINKLER_Y }, has(DepthOrder)),
  // In front of the defenders, who would hide the plants and their stars.
  node('plantNode', { y: SPRINKLER_Y }),
  node('bullectNode', {}),
  lifeBar(
    'hpNode',
    'friend',
    { y: SPRINKLER_Y - 46, w: 140, scale: 0.66 },
    numberLabel('hpLabel', 38, 130, { y: 2, active: false }),
  ),
  node('effectNode', {}),
  node('hitNode', {}),
  node('coinNode', {}),
);
