/*
 * Assembles the whole scene of the game. The order of the siblings is the order of the layers: the
 * field comes first, then the squad and effects, then the opening, which covers them, and last the
 * buttons. Several nodes are empty containers for pooled objects. The squad, dragon and banner
 * start hidden, whereas the opening is active from the start.
 */
import { BoxCollider, has, node, Skeleton } from '@/engine';
import { Game48Banner } from '@/side/MiNiGame48/Game48Banner';
import { Game48Squad } from '@/side/MiNiGame48/Game48Squad';
import { Game48Waves } from '@/side/MiNiGame48/Game48Waves';
import { MiNiGame48 } from '@/side/MiNiGame48/MiNiGame48';
import {
  backdrop,
  crowdFigure,
  developerButtons,
  effectNode,
  pauseButton,
  sideGame,
  unlockTag,
} from '../../kit/side';
import { picture, plaster } from '../../kit/ui';
import { figures } from '../ani/figures';
import { deck, ward } from '../field';
import { opening } from '../opening';

/** The places of the roles, in the order in which they join. */
const SLOTS = [
  [0, 0],
  [-42, 0],
  [42, 0],
  [-22, 46],
  [22, 46],
  [-84, 0],
  [84, 0],
  [-66, 46],
  [66, 46],
  [-22, -44],
  [22, -44],
  [-66, -44],
  [66, -44],
  [0, -72],
];
/**
 * The first role wears red, so the cycle begins at index 1: p2 is mint, p3 gold and p4 blue.
 */
const UNIFORMS = [figures.blue, figures.mint, figures.gold];

/**
 * Names are given before the sort, so p1 to p14 keep the joining order while the children run from
 * the back row to the front. Find a role by name, not by child index.
 */
const slots = SLOTS.map(([x, y], i) =>
  node(
    `p${i + 1}`,
    { x, y, w: 70, h: 90, active: false },
    crowdFigure('guai1', i === 0 ? figures.red : UNIFORMS[i % UNIFORMS.length]),
    effectNode('shenji', figures.roleUp),
  ),
).sort((a, b) => b.place.y! - a.place.y!);

/** Bullets start at the squad's top edge, and monsters stop there: just beyond the railing. */
const squad = node(
  'targetNode',
  { y: -548, w: 210, h: 290, active: false },
  has(Game48Squad),
  picture('toLeft', 'MiNiGame48/res/chevrons', { x: -190, scaleX: -1, opacity: 110 }),
  picture('toRight', 'MiNiGame48/res/chevrons', { x: 190, opacity: 110 }),
  ...slots,
);

/**
 * The railing's box spans y -460 to -420. The squad's top edge, -548 + 145 = -403, lies just above
 * it.
 */
export default sideGame(
  'MiNiGame48',
  has(MiNiGame48),
  node('waves', {}, has(Game48Waves)),
  backdrop('MiNiGame48/res/sky', '#8E62C4'),
  deck,
  // The column stands beside the lane, so that it doesn't shield the monsters.
  node('IceNode', { x: 280 }),
  node('hostNode', {}),
  picture(
    'langan',
    'MiNiGame48/res/fence',
    { y: -440 },
    has(BoxCollider, { group: 'bridgeRailing', width: 1400, height: 40 }),
  ),
  node('buffNode', {}),
  node('bullectNode', {}),
  node('buffBombNode', {}),
  ward,
  squad,
  node('holyNode', { y: -230, active: false }, node('long', {}, has(Skeleton, { data: figures.dragon }))),
  node('effectNode', {}),
  node('hitNode', {}),
  effectNode('lingdang', figures.bell, { y: 100 }),
  node(
    'tipsNode',
    { y: 400, active: false },
    has(Game48Banner),
    plaster('plaster', '', { tone: 'gold', fontSize: 40, label: 'tipsLabel', w: 640 }),
    effectNode('kuo', figures.glitter),
  ),
  opening,
  pauseButton(),
  developerButtons({ top: 18, left: 8 }),
  unlockTag({ right: 20, top: 122 }),
);
