/*
 * Lays out the boss fight's scene, with the boss at the top, the hero and her drone behind a fence
 * at the bottom, and the phase display above them. Larger pieces are built first as constants and
 * then put together in the final call, whose order runs from back to front. Much of the layout
 * rests on shared constants for the hero's offset, the boss's size and the looks of the phases, so
 * that nodes and skeletons agree.
 */
import { BoxCollider, Digits, has, Layout, node, Skeleton, Widget } from '@/engine';
import { FULL_SCALE, Game47AreaAttack } from '@/side/MiNiGame47/Game47AreaAttack';
import { Game47Drone } from '@/side/MiNiGame47/Game47Drone';
import { Game47Hero, LOOKS } from '@/side/MiNiGame47/Game47Hero';
import { Game47PhaseHud } from '@/side/MiNiGame47/Game47PhaseHud';
import { Game47Waves } from '@/side/MiNiGame47/Game47Waves';
import { MiNiGame47 } from '@/side/MiNiGame47/MiNiGame47';
import { MiNiGame47Boss } from '@/side/MiNiGame47/MiNiGame47Boss';
import { DepthOrder } from '@/side/MiNiGameCommon/DepthOrder';
import {
  backdrop,
  dragArrows,
  effectNode,
  lifeBar,
  loopingEffect,
  pauseButton,
  playerBar,
  sideGame,
  unlockTag,
} from '../../kit/side';
import { picture, plaster, text, whole } from '../../kit/ui';
import { BOSS_SIZE, headPart, PHASE_LOOKS } from '../ani/boss';
import { figures, HERO_Y } from '../ani/figures';
import { weakness } from '../weakness';

const HUD_OUTLINE = '#0B4C60';
/**
 * One portrait per phase, in the order of PHASE_LOOKS. The path reuses the name of the boss's head
 * part, so the portrait shows the same picture as the skeleton.
 */
const portraits = PHASE_LOOKS.map((look) => `MiNiGame47/ani/part/${headPart(look)}`);

/**
 * The collider is 220 wide and high within a figure of 320, so shots at its outer edge pass
 * through.
 */
const boss = node(
  'bossNode',
  { y: 378, w: BOSS_SIZE, h: BOSS_SIZE },
  has(BoxCollider, { group: 'bossPhaseTarget', width: 220, height: 220 }),
  has(MiNiGame47Boss),
  node('bossSp', {}, has(Skeleton, { data: figures.boss })),
  node('initBallNode', { x: -110, y: 30 }),
);

/**
 * Starts inactive and at full scale. The collider is 290 wide, so the outer 20 on either side of
 * the warning picture don't count.
 */
const areaAttack = node(
  'aoeNode',
  { y: -560, w: 330, h: 140, scale: FULL_SCALE, active: false },
  has(BoxCollider, { group: 'bossPhaseBlast', width: 290, height: 140 }),
  has(Game47AreaAttack),
  picture('circle', 'MiNiGame47/res/warning', { w: 330, h: 140 }),
  effectNode('eff_boss_chongjibo', figures.shockwave),
);

/**
 * The collider belongs to the skeleton's node, 91 below the hero's own, so it covers her body and
 * not the muzzle. The muzzle flash starts at the height of the first look.
 */
const hero = node(
  'targetNode',
  { y: -458, w: 82, h: 50 },
  has(Game47Hero),
  ...dragArrows('MiNiGame47/res/chevrons', 120, HERO_Y),
  node(
    'heroSp',
    { y: HERO_Y },
    has(Skeleton, { data: figures.ren_1, autoplay: 'daiji' }),
    has(BoxCollider, { group: 'bossPhaseHero', width: 44, height: 90 }),
  ),
  effectNode('playerAtkSp', figures.ren1_tx, { y: LOOKS.ren_1.y }),
  effectNode('upgradeSp', figures.upgrade, { y: HERO_Y + 20 }),
);

/**
 * The laser and its impact come before the drone, which is therefore drawn over the beam's start.
 */
const drone = node(
  'drone',
  { x: -312, y: -450 },
  has(Game47Drone),
  effectNode('laserNode', figures.laser),
  loopingEffect('wurenji_hit', figures.laserHit, { active: false }),
  effectNode('wurenji', figures.drone, { y: -38 }),
  effectNode('wurenji_tx', figures.droneFlash),
);

/**
 * The caption has no width of its own: its layout grows with the label and the percentage, which
 * keeps them together when the boss's name or the digits change length.
 */
const phaseHud = node(
  'phaseHud',
  { w: 750, h: 1334 },
  whole(),
  has(Game47PhaseHud, { portraits }),
  effectNode('eff_saniao_boom', figures.phaseBlast),
  node(
    'jdNode',
    { y: 150, active: false },
    plaster('banner', '', { tone: 'pink', fontSize: 60, label: 'jdLabel' }),
  ),
  picture(
    'bossPlate',
    'MiNiGame47/res/plate',
    { x: -35, w: 610, h: 105 },
    has(Widget, { top: 14 }),
    lifeBar('bossBar', 'enemy', { x: 26, y: -18, w: 510 }),
    node(
      'caption',
      { x: 26, y: 23, w: 0, h: 36 },
      has(Layout, { grow: true, spacingX: 6 }),
      text('bossHpLabel', '', 28, { color: '#FFFFFF', outline: HUD_OUTLINE }),
      node('bossHpShare', {}, has(Digits, { string: '100.0%', fontSize: 28, outline: HUD_OUTLINE })),
    ),
    picture('portrait', portraits[0], { x: -284, y: 4, scale: 0.46 }),
  ),
);

/**
 * The warning area comes before the boss and the minions, so it lies on the floor under them. The
 * fence follows the minions' host node and hides their lower parts as they reach it, while the
 * drone, the bullets and the hero are in front of it. Effects and hit numbers come later still,
 * and the phase display covers them all.
 */
export default sideGame(
  'MiNiGame47',
  has(MiNiGame47),
  node('waves', {}, has(Game47Waves)),
  backdrop('MiNiGame47/res/lab', '#17505E'),
  areaAttack,
  boss,
  node('hostNode', { w: 560, h: 1334 }, has(DepthOrder)),
  node('smokeNode', {}),
  picture('wallNode', 'MiNiGame47/res/fence', { y: -430, w: 1000, h: 64 }),
  drone,
  node('bullectNode', {}),
  node('entryNode', {}),
  hero,
  node('ballNode', {}),
  node('effectNode', {}),
  node('hitNode', {}),
  phaseHud,
  playerBar('MiNiGame47/res/heart'),
  weakness,
  pauseButton(),
  unlockTag({ right: 20, top: 122 }),
);
