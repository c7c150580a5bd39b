/*
 * Assembles the whole marble battle as one prefab from a look, a set of skeletons and the parts
 * that differ between versions. Each section of the screen is built by its own function, which
 * takes image paths from the look's bundle and, where it animates, skeletons from the figures. The
 * chain's node is scaled by `chainScale`, so sizes and route points beneath it are divided by that
 * value to keep their size on screen. In the root, the wall is listed after the chain because the
 * route starts behind it.
 */
import {
  Graphics,
  has,
  node,
  part,
  prefab,
  Shade,
  Skeleton,
  type ComponentSpec,
  type NodeSpec,
  type Prefab,
} from '@/engine';
import { DragonHead } from '@/battle/chains/DragonHead';
import { BattleFloor } from '@/battle/ui/BattleFloor';
import { BattleWall } from '@/battle/ui/BattleWall';
import { LiveChain } from '@/side/rerizerurid/chain/LiveChain';
import { FuBenGuiPlayer } from '@/side/rerizerurid/FuBenGuiPlayer';
import { FLOORS } from '../floors';
import { pauseButton, sideGame } from '../side/prefabs';
import { titlePlate } from '../side/titlePlate';
import { picture } from '../ui';
import { board } from './board';
import type { MarbleFigures } from './figures';
import { bodyPiece, PIECE_SCALE } from './items';
import type { MarbleLook } from './look';
import { PLAYER, ROUTE } from './route';

/** The nurse's size, as a share of that in the main battle. */
const HERO_SCALE = 0.6;
/**
 * Scale of the head and of the slow mark once the chain's own scale is applied. Both are divided
 * by `chainScale`: at 0.5 the node gets 1.6, and 1.6 × 0.5 is 0.8 again.
 */
const HEAD_SCALE = 0.8;
/** From the player's position down to the centre of her pad. */
const PAD_Y = -26;

function floor({ bundle, floor: name }: MarbleLook): NodeSpec {
  const { tile, lane, line } = FLOORS[name];
  return node(
    'floor',
    {},
    has(BattleFloor, {
      edge: tile,
      lane,
      line,
    }),
    picture('tiles', `${bundle}/res/bg/floor`),
    node('lanes', { scale: PIECE_SCALE }, has(Graphics)),
  );
}

/**
 * Takes only the first entry of the floor's `wall` colours.
 */
function wall({ bundle, floor: name }: MarbleLook): NodeSpec {
  const images = { wall: `${bundle}/res/bg/wall`, arch: `${bundle}/res/bg/arch` };
  return node('wall', {}, has(BattleWall, { ...images, color: FLOORS[name].wall[0] }));
}

/**
 * The body and tail prefabs carry no skeleton data of their own, so the skeletons are listed in
 * `skin`, with bodies in a light and a dark pair that each have a separate first piece.
 */
function chain(look: MarbleLook, figures: MarbleFigures): NodeSpec {
  const { chainScale } = look;
  const { head, tail, burst, light, lightFirst, dark, darkFirst } = figures;
  const headPrefab = prefab(
    'head',
    { opacity: 0, scale: HEAD_SCALE / chainScale },
    has(DragonHead, { skeleton: part('look', Skeleton) }),
    node('look', {}, has(Skeleton, { data: head, autoplay: 'daiji' })),
  );
  // A route point at x = 300 becomes 600 when `chainScale` is 0.5, and the node's scale brings it
  // back to 300. The shade works the same way: 72 × 0.75 gives 54 on screen at every chain scale.
  return node(
    'chain',
    { scale: chainScale },
    has(LiveChain, {
      route: ROUTE.map(({ x, y }) => ({ x: x / chainScale, y: y / chainScale })),
      headPrefab,
      tailPrefab: bodyPiece('tail', look),
      skin: {
        head,
        tail,
        burst,
        bodies: [
          { first: lightFirst, other: light },
          { first: darkFirst, other: dark },
        ],
      },
    }),
    node('dragonNode', {}, has(Shade, { width: (72 * PIECE_SCALE) / chainScale })),
    node('dragonhead', {}),
    node('dragonBox', {}),
    node('hpNode', {}),
    node(
      'slowMark',
      { active: false, opacity: 255, scale: HEAD_SCALE / chainScale },
      has(Skeleton, { data: figures.slowMark, autoplay: 'animation' }),
    ),
  );
}

/**
 * The pad lies 4 below the hero's origin, and both hang from the player's position, where the
 * route ends.
 */
const player = ({ bundle }: MarbleLook, { hero }: MarbleFigures): NodeSpec =>
  node(
    'player',
    PLAYER,
    has(FuBenGuiPlayer, { skeleton: part('hero', Skeleton) }),
    picture('pad', `${bundle}/res/items/pad`, { y: PAD_Y - 4 }),
    node(
      'hero',
      { y: PAD_Y, scale: HERO_SCALE * hero.rig.nodeScale },
      has(Skeleton, { data: hero, autoplay: 'daiji' }),
    ),
  );

interface Version {
  /** `has(RootClass)`. */
  readonly root: ComponentSpec;
  /** The line below the title. */
  readonly subtitle: NodeSpec;
  /**
   * Placed between the title plate and the pause button; none if left out.
   */
  readonly controls?: readonly NodeSpec[];
}

/** The root prefab. The field has the design size; on a taller screen the wall and the board fill the rest. */
export const marbleBattle = (
  look: MarbleLook,
  figures: MarbleFigures,
  { root, subtitle, controls = [] }: Version,
): Prefab =>
  sideGame(
    'zhibogame',
    root,
    floor(look),
    chain(look, figures),
    node('burstNode', {}),
    node('bulletNode', {}),
    node('hurtNode', {}),
    wall(look),
    board(look.bundle),
    player(look, figures),
    titlePlate(`${look.bundle}/res/items/title`, '弹珠驱虫', subtitle),
    ...controls,
    pauseButton(),
  );
