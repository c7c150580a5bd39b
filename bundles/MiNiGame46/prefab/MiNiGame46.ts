/*
 * Lays out the lane battle's scene: the foe's thrower and wall at the top, five lanes between the
 * walls, and the tray of unit cards at the bottom. Components find their parts by node name, so
 * the names built here have to agree with each other. The nodes are listed from back to front,
 * with the tray ahead of the cards that lie on it and the dragged image near the end. Lane
 * positions come from one list, which both the drop zones and the clash effects use.
 */
import { Digits, has, Label, node, part, Skeleton, Sprite, type NodeSpec, type Place } from '@/engine';
import { FIELD_BOTTOM, FIELD_TOP } from '@/side/MiNiGame46/field';
import { Game46Drag } from '@/side/MiNiGame46/Game46Drag';
import { Game46Thrower } from '@/side/MiNiGame46/Game46Thrower';
import { Game46Tokens } from '@/side/MiNiGame46/Game46Tokens';
import { Game46UpdatePlayerZIndex } from '@/side/MiNiGame46/Game46UpdatePlayerZIndex';
import { Game46Wall } from '@/side/MiNiGame46/Game46Wall';
import { MiNiGame46 } from '@/side/MiNiGame46/MiNiGame46';
import { MiNiGame46Pitch } from '@/side/MiNiGame46/MiNiGame46Pitch';
import { MiNiGame46Sprint } from '@/side/MiNiGame46/MiNiGame46Sprint';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import {
  backdrop,
  lifeBar,
  loopingEffect,
  numberLabel,
  pauseButton,
  sideGame,
  unlockTag,
} from '../../kit/side';
import { picture, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { UNITS } from '../cast';

const LANE_WIDTH = 144;
/**
 * The lane centres are -288, -144, 0, 144 and 288, so the five lanes span 720 around the middle.
 */
const LANE_XS = [-2, -1, 0, 1, 2].map((i) => i * LANE_WIDTH);
const FIELD_MIDDLE = (FIELD_TOP + FIELD_BOTTOM) / 2;
/** A drop zone also covers both walls, so that a short drag is enough. */
const ZONE = { y: FIELD_MIDDLE, w: LANE_WIDTH, h: FIELD_TOP - FIELD_BOTTOM + 120 };
/**
 * The "- 2" in slot() centres a row of exactly five, so it has to change along with this number.
 * Slots 0 to 4 form the upper row and 5 to 9 the lower one. The nine cards leave slot 9, at (280,
 * -577), for the pause button. An index of 10 or more would land on a slot of the lower row that
 * is already taken.
 */
const SLOTS_PER_ROW = 5;
const CARD_SPACING = 140;

const image = (name: string, file: string, place: Place = {}, ...inside: Parameters<typeof node>[2][]) =>
  picture(name, `MiNiGame46/res/${file}`, place, ...inside);

/** A place in the tray's two rows. */
const slot = (i: number) => ({
  x: ((i % SLOTS_PER_ROW) - 2) * CARD_SPACING,
  y: i < SLOTS_PER_ROW ? -433 : -577,
});

/**
 * The index in the part names ties each card's component to its own icon, mask and label. The
 * frame rises one quality every two cards: cards 0 and 1 use card_1, and card 8 uses card_5.
 */
const cards = UNITS.map(({ img }, i) =>
  node(
    `card${i}`,
    { ...slot(i), w: CARD_SPACING, h: 142 },
    has(MiNiGame46Pitch, {
      icon: part(`icon${i}`, Sprite),
      mask: part(`mask${i}`, Sprite),
      numLabel: part(`numLabel${i}`, Label),
    }),
    image('frame', `card_${1 + (i >> 1)}`, { y: -3, w: 126, h: 132 }),
    image(`icon${i}`, `icon/${img}`, { y: 5, w: 96, h: 99 }),
    node(
      `mask${i}`,
      { w: 116, h: 116 },
      has(Sprite, { path: 'MiNiGame46/res/mask', fillFrom: 'counterclockwise' }),
    ),
    text(`numLabel${i}`, 'x0', 28, { x: 34, y: -42, color: '#C9CFE0', outline: '#2B1A52' }),
  ),
);

/**
 * The bar isn't a child of the wall. The name passed here must be that of a wallBar, which also
 * creates the "Label" node that the wall looks for.
 */
const wall = (name: string, file: string, y: number, bar: string): NodeSpec =>
  image(name, file, { y }, has(Game46Wall, { bar: part(bar, HpBar), label: part(`${bar}Label`, Digits) }));

/**
 * The bars are separate from their walls so that they can come after the unit nodes in the scene.
 */
const wallBar = (name: string, side: 'friend' | 'enemy', y: number, emblem: string): NodeSpec =>
  lifeBar(
    name,
    side,
    { x: 10, y, w: 400 },
    numberLabel(`${name}Label`, 27, 340, { y: 2 }),
    image('emblem', emblem, { x: -212, y: 3 }),
  );

/**
 * The drop zones are named "0" to "4" from left to right, and the clash nodes follow in the same
 * lane order under one shared name. The clash nodes, the lane glow, the hint and the dragged image
 * start inactive. The hint sits on the first card, so its hand moves from y -433 up to -103.
 */
export default sideGame(
  'MiNiGame46',
  has(MiNiGame46),
  backdrop('MiNiGame46/res/gym', '#B9713A'),
  node('touchEndNode', {}, ...LANE_XS.map((x, i) => node(String(i), { x, ...ZONE }))),
  node(
    'foeSkeleton',
    { y: 572 },
    has(Skeleton, { data: figures.thrower, autoplay: 'daiji' }),
    has(Game46Thrower),
  ),
  wall('foeWallNode', 'slime', 477, 'hpNode2'),
  node('entryNodes', {}, has(Game46Tokens)),
  node('foeNode', {}, has(Game46UpdatePlayerZIndex)),
  node('ownNode', {}, has(Game46UpdatePlayerZIndex)),
  node(
    'sprintNodes',
    {},
    ...LANE_XS.map((x) =>
      node('sprint', { x, active: false }, has(Skeleton, { data: figures.clash }), has(MiNiGame46Sprint)),
    ),
  ),
  wall('myWallNode', 'fence', -257, 'hpNode'),
  node('effectNode', {}),
  wallBar('hpNode2', 'enemy', 480, 'head'),
  wallBar('hpNode', 'friend', -313, 'heart'),
  node('tipsNode', {}),
  image('tray', 'tray', { y: -505 }),
  node('storeNode', {}, ...cards),
  node(
    'drag',
    {},
    has(Game46Drag),
    image('laneGlow', 'laneGlow', {
      y: FIELD_MIDDLE,
      w: LANE_WIDTH,
      h: FIELD_TOP - FIELD_BOTTOM,
      active: false,
    }),
    loopingEffect('hint', figures.hint, { ...slot(0), active: false }),
    // The anchor is near the feet, so that the finger doesn't hide the unit.
    image('img', 'icon/guai_1', { w: 116, h: 119, anchorY: 0.15, active: false }),
  ),
  // In its usual corner, the button would cover the thrower at the right-hand lane.
  pauseButton(slot(UNITS.length)),
  unlockTag({ left: 12, top: 12 }),
);
