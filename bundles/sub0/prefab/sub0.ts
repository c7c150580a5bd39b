/*
 * Builds the whole scene of the game: a lane with the battle above, a board with the launcher
 * below, and the controls and popups over both. Fixed points such as LANE_FLOOR and BOTTOM_LINE
 * tie the halves together, and much of the layout is reckoned from them. Components get hold of
 * their nodes by name through part(), and buttons call Game0 the same way through handler(), so
 * renaming a node or a method means changing these references too.
 */
import {
  Animation,
  BoxCollider,
  CircleCollider,
  ClipData,
  EditBox,
  has,
  Label,
  Mask,
  node,
  part,
  Skeleton,
  Sprite,
  Trail,
  Widget,
  type NodeSpec,
  type Place,
} from '@/engine';
import { Ball, LAUNCH_POINT } from '@/side/sub0/board/Ball';
import { BouncyBody } from '@/side/sub0/board/BouncyBody';
import { Ctrl } from '@/side/sub0/board/Ctrl';
import { BOARD, RADIUS } from '@/side/sub0/board/layout';
import { MapRect } from '@/side/sub0/board/MapRect';
import { RecallButton } from '@/side/sub0/board/RecallButton';
import { Game0 } from '@/side/sub0/Game0';
import { Battle } from '@/side/sub0/lane/Battle';
import { Player } from '@/side/sub0/lane/Player';
import { BACKDROP, backdrop, effectNode, numberLabel, pauseButton, sideGame } from '../../kit/side';
import { at } from '../../kit/side/route';
import { capsule, picture, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { piecePrefabs } from '../pieces';
import { popups, rootButton } from '../popups';

const LANE_FLOOR = at(375, 430);
const BOTTOM_LINE = at(375, 1256);
/** The middle of the strip below the bottom line. */
const FOOTER = at(375, 1297);
/** Monsters appear 375 to 575 to the right of this, all of them in view. */
const MONSTER_ORIGIN = at(135, 290);
/** Above the bottom line. */
const LAUNCH_HEIGHT = 84;
/** The borders reach far above the board, because a steep shot leaves it at the top. */
const BORDER = { width: 200, height: 8000 };

const image = (name: string, place: Place = {}, ...inside: NodeSpec[]) =>
  picture(name, `sub0/res/${name}`, place, ...inside);

/**
 * The swings shrink from 9 to -5 to 3 and end at 0, so the clip leaves no shift behind. The empty
 * key stands for the node that has the Animation, here the battle.
 */
const quiver = new ClipData('quiver', {
  len: 0.3,
  keys: { '': { y: '0 0, out .06 9, .14 -5, .22 3, .3 0' } },
});

/**
 * The lane sits at LANE_FLOOR.y, and this negative y cancels it, so places made with at() mean the
 * same here as at the root. Monsters and their health bars have separate parents with the same
 * origin, so one position fits both.
 */
const battle = node(
  'battle',
  { y: -LANE_FLOOR.y },
  has(Battle),
  has(Animation, { clips: [quiver] }),
  node(
    'player',
    at(116, 312),
    has(Player),
    node(
      'playerSkeleton',
      { x: -44, y: 12, scale: 0.92 },
      has(Skeleton, { data: figures.player, autoplay: 'daiji' }),
    ),
    effectNode('upgradeSp', figures.upgrade, { x: -44, y: 12 }),
  ),
  node('monsterParent', MONSTER_ORIGIN),
  node('hpParent', MONSTER_ORIGIN),
  ...['splatParent', 'skillParent', 'sparkParent', 'numberParent'].map((name) => node(name, {})),
);

/**
 * The collider is shifted outwards by half its width, so its inner face lies exactly on the
 * board's edge: the right one covers 200 units from there on. The visible strip is only 10 wide
 * and is centred on the edge.
 */
const border = (name: string, side: -1 | 1): NodeSpec =>
  node(
    name,
    { x: (side * BOARD.width) / 2, y: BOARD.height / 2, w: 10, h: BOARD.height - 72 },
    has(Sprite, { color: '#6C8CF0' }),
    has(BoxCollider, { group: 'bouncePiece', ...BORDER, offsetX: (side * BORDER.width) / 2 }),
    has(BouncyBody, { face: part(name, Sprite) }),
  );

/**
 * The dial and the ball are both placed at LAUNCH_POINT, and the launcher's own y takes that
 * height off again. They end up 84 above the board's lower edge, whatever LAUNCH_POINT.y is.
 */
const launcher = node(
  'launcher',
  { y: LAUNCH_HEIGHT - LAUNCH_POINT.y },
  image('dial', LAUNCH_POINT, numberLabel('angleLabel', 30, 100, { y: -52 })),
  node(
    'ball',
    { ...LAUNCH_POINT, opacity: 255 },
    has(CircleCollider, { group: 'bounceBall', radius: RADIUS.ball }),
    has(Ball, { dir: part('arrow') }),
    image('arrow', { y: 124 }),
    node('trail', {}, has(Trail, { width: 44, fade: 0.22, color: '#FFE36B', core: 0.4 })),
    picture('face', 'sub0/res/ball'),
  ),
);

/**
 * With anchorY 0 the board grows upwards from the bottom line, so heights inside it count from
 * there. The launcher comes last, to lie over the pieces.
 */
const board = node(
  'mapRect',
  { ...BOTTOM_LINE, w: BOARD.width, h: BOARD.height, anchorY: 0 },
  has(Mask),
  has(MapRect, { piecePrefabs }),
  border('leftBorder', -1),
  border('rightBorder', 1),
  node('clearLine', { y: 120 }),
  node('mapParent', { y: 170 }),
  node('ammoParent', {}),
  node('boardEffects', {}),
  launcher,
);

const testControls = node(
  'testControls',
  { x: 30, w: 260, h: 62 },
  has(Widget, { top: 26 }),
  capsule(
    'skillBox',
    '#0B4C60',
    { x: -70, w: 110, h: 54 },
    has(EditBox, {
      label: part('skillId', Label),
      prompt: part('skillPrompt', Label),
      digitsOnly: true,
      maxLength: 2,
    }),
    text('skillId', '', 27, { color: '#FFFFFF' }),
    text('skillPrompt', '27-31', 25, { on: 'dim' }),
  ),
  rootButton('skillBtn', 'off', '技能', 'onClickSkill', { x: 60, size: 's' }),
);

/**
 * Later children lie above earlier ones, so the popups come last. The ctrl area hangs down from
 * the lane's floor, and its height takes it to half of BACKDROP.h below the root's origin. The
 * hint and the clearBall button share the footer; the button starts inactive, so that they don't
 * overlap at first.
 */
export default sideGame(
  'sub0',
  has(Game0),
  backdrop('sub0/res/playroom', '#F7647A'),
  picture(
    'ammoPlate',
    'sub0/res/plate',
    at(118, 176),
    image('pill', { x: -68, y: 4 }),
    numberLabel('ammoCountLabel', 30, 100, { x: 16, y: 3 }, { string: '0' }),
  ),
  // The mask keeps bullets and skills off the board.
  node('lane', { y: LANE_FLOOR.y, ...BACKDROP, anchorY: 0 }, has(Mask), battle),
  board,
  node(
    'ctrl',
    { y: LANE_FLOOR.y, w: BACKDROP.w, h: LANE_FLOOR.y + BACKDROP.h / 2, anchorY: 1 },
    has(Ctrl, { fireNodeArr: [part('dial'), part('hint')] }),
  ),
  text('hint', '拖动瞄准，松手发射', 27, { ...FOOTER, w: 640, h: 40, on: 'dim', bold: true }),
  rootButton('clearBall', 'sky', '收回弹球', 'onClickClearBall', {
    ...FOOTER,
    size: 's',
    w: 220,
    active: false,
    inside: [has(RecallButton)],
  }),
  picture(
    'wavePlate',
    'sub0/res/plate',
    { w: 170, h: 59 },
    has(Widget, { left: 22, top: 28 }),
    text('waveLabel', '', 28, { y: 3, w: 140, h: 40, color: '#FFFFFF', bold: true }),
  ),
  testControls,
  pauseButton(),
  ...popups,
);
