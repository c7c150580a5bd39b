/*
 * Builds the idle box popup: a goal panel on top, the big box with arrows on both sides, then the
 * countdown, a tip, the row of box slots and the buttons. Nodes that appear for a moment, such as
 * the opening animation, the flying badges and the hint, are created here inactive, so that code
 * merely has to switch them on. The slots come from `IDLE_BOXES`, so the row follows that list.
 */
import { Animation, Button, has, Layout, node, RichText, Skeleton, type NodeSpec } from '@/engine';
import { IDLE_BOXES } from '@/hall/fighting/idleBoxes';
import { idleBoxPicture, IdleGoalPanel } from '@/hall/fighting/IdleGoalPanel';
import { UI_BoxInfo, UI_BoxInfo_UIBindings } from '@/hall/fighting/UI_BoxInfo';
import { AnimationCallBackComp } from '@/ui/AnimationCallBackComp';
import { FitWidth } from '@/ui/FitWidth';
import { clips } from '../../kit/clips';
import {
  badge,
  button,
  capsule,
  HIGHLIGHT,
  inkOn,
  picture,
  popup,
  pressable,
  progress,
  text,
  TONES,
} from '../../kit/ui';
import { figures } from '../ani/figures';
import { countdown, turnArrow } from '../fightingKit';
import { turningRays } from '../hallKit';

const BADGE = 'home/res/boxInfo/badge';
/** At most so many badges fly after one opening. */
const FLYING_BADGES = 5;
/**
 * Common centre of the rays, the big box, the arrows and the flying badges. Moving the box through
 * this constant keeps them together.
 */
const BIG_BOX_Y = 116;

/**
 * The flag and box pictures are starting images for number 2, one ahead of the big box, which
 * starts with number 1. The mark is a child of the box picture, so it moves along with the idle
 * animation.
 */
const goalButton = node(
  'getNextBoxBtn',
  { x: 220, y: 8, w: 124, h: 140 },
  ...pressable(),
  turningRays('boxLightNode', 210, { y: 10 }),
  picture('nextQiZiSprite', idleBoxPicture('qizhi', 2), { y: 10, scale: 0.95 }),
  picture(
    'nextBoxSprite',
    idleBoxPicture('xiao', 2),
    { y: 16 },
    has(Animation, { clips: [clips.box_idle] }),
    badge('mark', { x: 44, y: 40 }),
  ),
  text('caption', '领取宝箱', 22, { y: -52, w: 140, h: 30, on: 'lilac' }),
);

const goal = picture(
  'goalPanel',
  'home/res/boxInfo/goal',
  { y: 378, w: 604, h: 176 },
  has(IdleGoalPanel),
  text('nextLevelLabel', '', 25, { x: -66, y: 50, w: 410, h: 34 }),
  progress('nextProgressBar', { x: -52, y: 2, w: 380, tone: 'sun', label: 'pointLabel' }),
  picture('huizhangNode', BADGE, { x: -246, y: 4 }),
  text('rewardBoxStatusLabel', '', 22, { x: -52, y: -40, w: 380, h: 30, color: TONES.lilac[3] }),
  goalButton,
);

/**
 * The picture is anchored at its foot, so that clips which scale it keep it on the ground. That
 * foot is at 116 - 126 = -10 in the popup, 6 pixels below the pressable area.
 */
const bigBox = node(
  'bigBoxBtn',
  { y: BIG_BOX_Y, w: 250, h: 240 },
  has(Button),
  picture(
    'boxItem',
    idleBoxPicture('da', 1),
    { y: -126, anchorY: 0 },
    has(Animation, { clips: [clips.box_idle, clips.box_in, clips.box_open], autoplay: true }),
    has(AnimationCallBackComp),
  ),
  node('spine_openBox', { active: false }, has(Skeleton, { data: figures.spine_openBox })),
);

/**
 * Called through `map`, so `colour` is the index in `IDLE_BOXES` and `item` the entry. Names and
 * frames count from 1: index 0 gives `boxBtn1` and `propQuality_1`.
 */
const slot = (item: number, colour: number): NodeSpec =>
  node(
    `boxBtn${colour + 1}`,
    { w: 112, h: 112 },
    ...pressable(),
    picture('isCheck', 'home/res/boxInfo/chosen', { scale: 1.14 }),
    picture('frame', `common/res/prop/propQuality_${colour + 1}`),
    picture('icon', `common/res/prop/prop_${item}`, { y: 6, w: 92, h: 92 }),
    picture('gray', 'home/res/boxInfo/empty', { opacity: 170 }),
    text('count', '', 27, { x: 50, y: -36, align: 'right', on: 'lilac' }),
  );

/**
 * Covers y 224 to 280, just under the goal panel, whose lower edge is at 378 - 88 = 290. It is the
 * popup's last child, so it stays in front of the box.
 */
const feedHint = node(
  'feedNode',
  { y: 252, w: 560, h: 56, active: false },
  capsule(
    'note',
    '#2B1A52',
    { w: 560, h: 56 },
    text('label', '离开的时候攒下了宝箱，快打开吧！', 25, { w: 520, h: 40, color: '#FFFFFF' }),
  ),
);

/**
 * The time label has a fixed width of 116, so the growing capsule around it doesn't jitter as the
 * digits change.
 */
export default popup(
  'UI_BoxInfo',
  { view: UI_BoxInfo, ui: UI_BoxInfo_UIBindings, title: '挂机宝箱', h: 1070, y: -20, close: 'closeBtn' },
  turningRays('rays', 380, { y: BIG_BOX_Y }),
  goal,
  bigBox,
  turnArrow('leftBtn', { x: -250, y: BIG_BOX_Y }),
  turnArrow('rightBtn', { x: 250, y: BIG_BOX_Y }),
  capsule(
    'next',
    '#17677A',
    { y: -46, w: 0, h: 48 },
    has(Layout, { grow: true, spacingX: 8, paddingLeft: 22, paddingRight: 22 }),
    has(FitWidth, { width: 580 }),
    countdown('timeLabel', 28, { w: 116, h: 36, color: HIGHLIGHT, bold: true }),
    text('caption', '后产出宝箱', 24, { color: '#CFFBEF' }),
  ),
  text('tipTitle', '宝箱提示', 22, { y: -106, w: 560, h: 30, on: 'soft' }),
  node(
    'boxTipLabel',
    { y: -158, w: 580, h: 68 },
    has(RichText, { fontSize: 26, wrap: true, ...inkOn('paper') }),
  ),
  node(
    'littleBoxFather',
    { y: -268, w: 620, h: 112 },
    has(Layout, { align: 'center', spacingX: 11 }),
    ...IDLE_BOXES.map(slot),
  ),
  button('openBoxBtn', 'sun', '全部打开', { y: -422, w: 330 }),
  button('addBox', 'sky', '搞点 宝箱', { x: 246, y: -422, size: 's' }),
  node(
    'HuiZhangFather',
    { y: BIG_BOX_Y },
    ...Array.from({ length: FLYING_BADGES }, () => picture('badge', BADGE, { active: false })),
  ),
  feedHint,
);
