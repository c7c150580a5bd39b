/*
 * Lays out the scene of a side game with a chute of ice blocks on the left, a lane for monsters on
 * the right and a draggable group of heroes at the bottom. Monsters, bullets, boss sticks and
 * effects have separate layer nodes, and the order of those layers in the root decides what covers
 * what.
 */
import { BoxCollider, handler, has, node, Skeleton, Widget } from '@/engine';
import { Game33Heroes, MUZZLE_X } from '@/side/MiNiGame33/Game33Heroes';
import { Game33Tornado } from '@/side/MiNiGame33/Game33Tornado';
import { MiNiGame33 } from '@/side/MiNiGame33/MiNiGame33';
import {
  BACKDROP,
  backdrop,
  developerButtons,
  dragArrows,
  effectNode,
  pauseButton,
  playerBar,
  sideGame,
  unlockTag,
} from '../../kit/side';
import { picture, progress } from '../../kit/ui';
import { figures } from '../ani/figures';

const CHUTE_X = -200;
/**
 * The monsters' layer and the sticks' layer both use this centre. The figure flashFlood has the
 * same 105 written into it, so moving the lane means changing it there as well.
 */
const LANE_X = 105;
/** Monsters start at half of this height. A higher layer gives the player more time per wave. */
const LANE_HEIGHT = 1500;

/**
 * The node is shifted by -MUZZLE_X and the figure inside it by +MUZZLE_X, so the figure still
 * appears at x while the node's origin lies at the muzzle.
 */
const hero = (name: 'guai1' | 'guai2' | 'guai3', x: number) =>
  node(
    name,
    { x: x - MUZZLE_X, w: 82, h: 170, active: name === 'guai1' },
    node('figure', { x: MUZZLE_X, y: -38 }, has(Skeleton, { data: figures[name], autoplay: 'daiji' })),
  );

/**
 * The middle hero comes after the other two and so is drawn in front. The group has a single box,
 * 60 wide around the centre, so the heroes at -68 and 68 do not widen what can be hit.
 */
const heroes = node(
  'targetNode',
  { y: -492, w: 260, h: 170 },
  has(Game33Heroes),
  ...dragArrows('MiNiGame33/res/chevrons', 190, -36),
  hero('guai2', -68),
  hero('guai3', 68),
  hero('guai1', 0),
  node('Player', { y: -20 }, has(BoxCollider, { group: 'iceWallHeroes', width: 60, height: 90 })),
  effectNode('shengji', figures.shengji),
  effectNode('heroHitSp', figures.heroHit),
);

const waveBar = picture(
  'wavePlate',
  'MiNiGame33/res/plate',
  { x: -45, w: 590, h: 81 },
  has(Widget, { top: 20 }),
  progress('wareBarNode', { w: 500, tone: 'sun' }),
  picture('goal', 'MiNiGame33/res/goal', { x: 252, y: 5 }),
  picture('cpblNode', 'MiNiGame33/res/marker', { x: -246, y: 6 }),
);

/** `id` is a row of "kpbldaqiangjineng". */
const castSkill = (id: number) => handler('', MiNiGame33, 'onTestSkill', String(id));

/**
 * The wall hangs from the top edge and comes after the monsters' layer, so it hides those that are
 * still behind it.
 */
export default sideGame(
  'MiNiGame33',
  has(MiNiGame33),
  backdrop('MiNiGame33/res/floor', '#4F8FD0'),
  node('chute', { x: CHUTE_X }, node('iceKengNode', { x: -10, y: -400 }), node('IceNode', {})),
  node('hostNode', { x: LANE_X, w: 440, h: LANE_HEIGHT }),
  node(
    'tornadoNode',
    { active: false },
    has(Skeleton, { data: figures.tornado, autoplay: 'animation' }),
    has(BoxCollider, { group: 'iceWallSkill', width: 220, height: 180 }),
    has(Game33Tornado),
  ),
  node('bullectNode', {}),
  heroes,
  node('stickNode', { x: LANE_X }),
  node('effectNode', {}),
  node('hitNode', {}),
  picture('wall', 'MiNiGame33/res/wall', { y: BACKDROP.h / 2, anchorY: 1 }),
  effectNode('laser', figures.flashFlood),
  waveBar,
  pauseButton(),
  developerButtons(
    { top: 120, right: 8 },
    {
      Lv1火球术: castSkill(7),
      Lv1飓风: castSkill(19),
      Lv1闪光: castSkill(15),
      Lv1雷暴: castSkill(11),
    },
  ),
  playerBar('MiNiGame33/res/heart'),
  unlockTag({ right: 30, bottom: 64 }),
);
