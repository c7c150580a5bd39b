/*
 * Builds the battle tab: the room, the scene with lair and hero, the chapter heading, side button
 * columns and the bottom group with start, sweep, idle box and chapter boxes. The order in
 * `tabPage` is the drawing order, so the reward bubble has a last layer of its own above the side
 * columns. TallScreen shifts or enlarges groups on tall phones, and nodes that must stay together
 * share the same setting.
 */
import {
  Animation,
  Button,
  ClipData,
  has,
  Layout,
  node,
  Skeleton,
  Sprite,
  Widget,
  type NodeSpec,
} from '@/engine';
import { I18nImage } from '@/core/I18nImage';
import { Module_Fighting } from '@/hall/fighting/Module_Fighting';
import { Module_Fighting_UIBindings } from '@/hall/fighting/Module_Fighting_UIBindings';
import { FitWidth } from '@/ui/FitWidth';
import { TallScreen } from '@/ui/TallScreen';
import { clips } from '../../kit/clips';
import { itemIcon } from '../../kit/itemIcon';
import {
  badge,
  button,
  capsule,
  HIGHLIGHT,
  picture,
  plaster,
  pressable,
  progress,
  shape,
  shapePath,
  staminaCost,
  text,
  videoMark,
  whole,
} from '../../kit/ui';
import { figures } from '../ani/figures';
import { countdown, turnArrow } from '../fightingKit';
import { TAB_BAR_HEIGHT, tabPage, turningRays } from '../hallKit';
import cblItem from '../item/cblItem';
import mapStrip from '../item/HallMapItem';

const DARK_LABEL = '#17677A';
/**
 * The map, the creature, the lock, the arrows and the waiting boxes are all placed relative to
 * this height, so changing it moves them together.
 */
const LAIR_Y = 143;
/**
 * The button grows to about 365 by 140. Its "face" is scaled by 1 / 1.26, so words and cost keep
 * their own size.
 */
const START_SCALE = 1.26;

/**
 * The first and the last key are both 1, so the loop has no jump. It runs on "startNode", because
 * on "startBtn" it would overwrite START_SCALE.
 */
const breathe = new ClipData('breathe', { len: 1.6, loop: true, keys: { '': { s: '0 1, .8 1.04, 1.6 1' } } });

/**
 * Returns a layout component, not a node. The node that takes it should start with width 0 and
 * gets its width from its children, the gaps and the padding at both ends.
 */
const row = (spacingX: number, padding = 0) =>
  has(Layout, { grow: true, spacingX, paddingLeft: padding, paddingRight: padding });

/** The lair and whatever stands beside it follow the room's wall, which is stretched on tall phones. */
const besideLair = (rise = 0.12) => has(TallScreen, { rise });
/** The chapter's boxes on tall phones, between the nurse and the start button. */
const aboveStart = () => has(TallScreen, { rise: 0.14 });
/**
 * Rises less than the chapter boxes, 0.06 against 0.14, so a taller screen widens the space
 * between them. Start, sweep and idle buttons share it and stay on one line.
 */
const startRow = () => has(TallScreen, { rise: 0.06 });

/**
 * The shadow is a circle, as its capsule is as wide as it is high: 44 x 7.7 is about 339 across.
 * "chongziSpine" has no skeleton data yet, unlike the other two figures, and needs some before it
 * is shown.
 */
const scene = node(
  'scene',
  {},
  has(TallScreen, { growth: 1.24 }),
  node(
    'sceneNode',
    {},
    node('mapNode', { y: LAIR_Y }),
    node(
      'playerView1',
      {},
      capsule('eyeShadow', '#0E0830', {
        y: LAIR_Y + 4,
        w: 44,
        h: 44,
        scale: 7.7,
        opacity: 150,
        active: false,
      }),
      node('chongziSpine', { x: -5, y: LAIR_Y - 4, active: false }, has(Skeleton)),
      node('shengboSpine', { y: LAIR_Y - 50, active: false }, has(Skeleton, { data: figures.shengbo })),
      picture('suoNode', 'home/res/fighting/lock', { y: LAIR_Y - 110, active: false }),
      node(
        'player_animation',
        { y: -139 },
        has(Animation, { clips: [clips.common_in] }),
        node('playerSpine', {}, has(Skeleton, { data: figures.hero, autoplay: 'daiji' })),
      ),
    ),
  ),
);

/**
 * The content shrinks beyond 144, which leaves 13 at each side of the button. The red point lies
 * outside it and keeps its size and corner.
 */
const difficultyButton = node(
  'nanDuBtn',
  { w: 170, h: 66 },
  has(Sprite, { path: 'home/res/fighting/nanDuBtn_1' }),
  ...pressable(),
  node(
    'content',
    { y: 4, w: 0, h: 44 },
    row(5),
    has(FitWidth, { width: 144 }),
    picture('nanDuSprite', 'home/res/fighting/kulou_1'),
    text('nanDuLabel', '', 29, { on: 'q1' }),
    shape('down', 'down'),
  ),
  badge('nanDuRedPoint', { x: 76, y: 26 }),
);

/**
 * Difficulty button and power capsule form one centred row. Beyond 500 the whole row shrinks, so
 * their proportions stay the same.
 */
const heading = node(
  'TopNode',
  { w: 750, h: 160 },
  has(Widget, { top: 164 }),
  plaster('title', '', { y: 32, tone: 'pink', fontSize: 46, w: 660, label: 'chapterLabel' }),
  node(
    'details',
    { y: -48, w: 0, h: 66 },
    row(14),
    has(FitWidth, { width: 500 }),
    difficultyButton,
    capsule(
      'needPower',
      DARK_LABEL,
      { y: 2, w: 0, h: 50 },
      row(10, 20),
      text('caption', '推荐战力', 24, { color: '#CFFBEF' }),
      text('needPowerLabel', '', 29, { color: HIGHLIGHT, bold: true }),
    ),
  ),
);

/**
 * Hangs from y 384 and grows downwards, with its capsule background on the same node so that it
 * grows too. The width equals that of a cblItem; three of them, 118 high each, and the padding of
 * 6 make 360. The arrow is hidden at first.
 */
const sideColumn = (side: 'left' | 'right'): NodeSpec =>
  node(
    `${side}CBLNode`,
    { x: side === 'left' ? -311 : 311, y: 384, w: 124, h: 0, anchorY: 1 },
    has(TallScreen, { rise: 0.28 }),
    has(Sprite, { path: shapePath('capsule'), color: '#0F5566' }),
    has(Layout, { kind: 'column', grow: true, paddingBottom: 6 }),
    node(
      `${side}ArrowBtn`,
      { w: 64, h: 44, active: false },
      has(Sprite, { path: shapePath('capsule'), color: DARK_LABEL }),
      row(6, 14),
      ...pressable(),
      node('foldedIcon', { w: 52, h: 52 }, has(Sprite)),
      shape('down', 'down'),
    ),
  );

/**
 * "ready", "closed" and "opened" lie on the same spot as three states of one box. `n` selects the
 * pictures as well as the node name, so a further box needs both its pictures. No x is set, so all
 * boxes start at the middle of the bar.
 */
const chapterBox = (n: number): NodeSpec =>
  node(
    `boxBtn${n}`,
    { y: 10, w: 96, h: 96 },
    ...pressable(),
    node(
      'ready',
      {},
      turningRays('rays', 180),
      picture(
        'box',
        `home/res/fighting/box_${n}`,
        {},
        has(Animation, { clips: [clips.box_idle], autoplay: true }),
      ),
      badge('mark', { x: 40, y: 36 }),
    ),
    picture('closed', `home/res/fighting/box_${n}`),
    picture('opened', `home/res/fighting/box_${n}_open`),
    text('threshold', '', 25, { y: -60, on: 'mint' }),
  );

/** Stands below an arrow while a box can be claimed on that side, and leads to it. */
const waitingBox = (name: string, x: number): NodeSpec =>
  node(
    name,
    { x, y: LAIR_Y - 100, w: 80, h: 80 },
    besideLair(0.05),
    ...pressable(),
    picture(
      'box',
      'home/res/fighting/box_1',
      { scale: 0.85 },
      has(Animation, { clips: [clips.box_idle], autoplay: true }),
    ),
    badge('mark', { x: 34, y: 32 }),
    text('caption', '奖励', 21, { y: -46, w: 100, h: 30, on: 'mint' }),
  );

/**
 * Hidden until needed, and raised with the boxes by the same `aboveStart`. The tip is a square
 * turned by 45 degrees: its half diagonal is about 15.6, so from y 11 it reaches to -4.6 and shows
 * just below the panel, whose scaled lower edge is near 0.
 */
const bubble = node(
  'boxReward',
  { y: 136, active: false },
  aboveStart(),
  has(Animation, { clips: [clips.window_in] }),
  shape(
    'boxRewardFather',
    'panel',
    { y: 66, w: 0, h: 184, scale: 0.72 },
    has(Layout, { grow: true, spacingX: 20, paddingLeft: 30, paddingRight: 34 }),
  ),
  node('boxRewardTip', { y: 11, w: 22, h: 22, angle: 45 }, has(Sprite, { color: '#FFFFFF' })),
);

/**
 * The close button is far larger than the screen, so it catches taps beside the boxes, and it
 * stays inactive at first because it would otherwise block what lies behind it.
 */
const boxBar = node(
  'boxBar',
  { y: 64 },
  aboveStart(),
  node(
    'best',
    { y: 74, w: 0, h: 40 },
    row(8),
    text('caption', '最高生存进度:', 28, { on: 'mint' }),
    text('chapterProgressLabel', '', 32, { on: 'mint', color: HIGHLIGHT }),
  ),
  progress('chapterProgress', { w: 606 }),
  // Below the boxes, so that a tap on another box moves the bubble there.
  node('closeRewardBtn', { w: 4000, h: 4000, active: false }, has(Button)),
  ...[1, 2, 3].map(chapterBox),
);

/**
 * Two nested nodes keep the scales apart: the outer one breathes, the inner one has the fixed size
 * and reacts to presses.
 */
const startButton = node(
  'startNode',
  { y: -96 },
  startRow(),
  has(Animation, { clips: [breathe], autoplay: true }),
  shape(
    'startBtn',
    'button_sun',
    // Scaled as a whole: stretched upwards, its ends would no longer be round.
    { w: 290, h: 111, scale: START_SCALE },
    ...pressable(),
    node(
      'face',
      { scale: 1 / START_SCALE },
      picture('words', 'home/kaishi_1', { y: 25 }, has(I18nImage, { url: 'kaishi_1' })),
      staminaCost('powerLabel1', 'sun', { y: -22 }),
    ),
  ),
);

/**
 * Stamina cost and video mark share one line, as alternatives. The button spans -218 to -54, while
 * the centred start button reaches to -183, so the two fit side by side only once "startNode" has
 * been moved.
 */
const sweepButton = shape(
  'saoDangBtn',
  'button_m_sky',
  { x: -136, y: -88, w: 164, h: 112, active: false },
  startRow(),
  ...pressable(),
  text('caption', '扫荡', 33, { y: 23, w: 124, h: 42, on: 'sky' }),
  node('saoDangTiLi', { y: -16 }, staminaCost('powerLabel2', 'sky')),
  node('saoDangVideo', { y: -15 }, videoMark('视频扫荡', 'sky', 38)),
  text('saoDangCountLabel', '', 22, { y: -70, w: 170, h: 30, on: 'mint' }),
);

/**
 * Ends at -234, which leaves 16 before the sweep button. The countdown hangs below the box,
 * outside the 112 square.
 */
const idleButton = node(
  'guaJiBoxBtn',
  { x: -290, y: -88, w: 112, h: 112 },
  startRow(),
  ...pressable(),
  picture('box', 'home/res/fighting/idleBox'),
  badge('boxCountBadge', { x: 38, y: 38 }, '', 'boxCountLabel'),
  countdown('boxTimeLabel', 23, { y: -70, on: 'mint' }),
);

/**
 * The capsule fits its text with 26 at each end. A text of 500 would make 552, which FitWidth
 * scales to 440, about 0.8.
 */
const lockNote = capsule(
  'lockNote',
  '#2B1A52',
  { w: 0, h: 56 },
  row(0, 26),
  has(FitWidth, { width: 440 }),
  text('unlockLabel', '', 28, { color: '#FFFFFF', bold: true }),
);

/** Where the nurse stands, for the note of a chapter without her. */
const nursePlace = node('nursePlace', { y: 204 }, has(TallScreen, { rise: 0.24 }));

/** A group that keeps its distance to the tab bar. */
const footing = (name: string, ...inside: NodeSpec[]) =>
  node(name, { w: 750, h: 434 }, has(Widget, { bottom: TAB_BAR_HEIGHT }), ...inside);

/**
 * "BottomNode" and "bubbleLayer" use the same `footing`, so a y means the same height in both.
 * That lets the bubble at 136 stand just above the boxes, whose tops are at 64 + 10 + 48 = 122.
 */
export default tabPage(
  'Module_Fighting',
  {
    view: Module_Fighting,
    ui: Module_Fighting_UIBindings,
    prefabs: { mapStrip, cblItem, iconPfb: itemIcon },
  },
  picture('room', 'home/res/hall/room', { w: 750, h: 1334 }, whole()),
  scene,
  turnArrow('leftBtn', { x: -232, y: LAIR_Y - 4 }, besideLair()),
  turnArrow('rightBtn', { x: 232, y: LAIR_Y - 4 }, besideLair()),
  waitingBox('leftBoxBtn', -212),
  waitingBox('rightBoxBtn', 212),
  heading,
  button('gmBtn', 'sky', 'GM', { x: 300, y: 538, w: 110, size: 's' }),
  footing('BottomNode', startButton, sweepButton, idleButton, nursePlace, lockNote, boxBar),
  sideColumn('left'),
  sideColumn('right'),
  footing('bubbleLayer', bubble),
);
