/* Everything that the UI camera shows. */
import { Camera, has, Mask, node, part, ShownBy, Widget, type NodeSpec } from '@/engine';
import { Game44Hud, HP_BAR_WIDTH } from '@/side/MiNiGame44/Game44Hud';
import { Game44Joystick } from '@/side/MiNiGame44/Game44Joystick';
import { loopingEffect, numberLabel, pauseButton, unlockTag } from '../kit/side';
import { capsule, picture, progress, shape, text, whole } from '../kit/ui';
import { figures } from './ani/figures';

/**
 * Shared by both labels on the wave plate, so that their outlines stay alike.
 */
const WHITE = { color: '#FFFFFF', outline: '#0B4C60' } as const;

/**
 * `label` names the text node, and the plate around it gets the suffix `Plate`, so the two names
 * never clash. Plates are 54 high: with tops at 18 and 82 they leave a gap of 10.
 */
const counter = (label: string, image: string, string: string, top: number, scale = 1): NodeSpec =>
  shape(
    `${label}Plate`,
    'currency',
    { w: 128, h: 54 },
    has(Widget, { left: 26, top }),
    picture('icon', `MiNiGame44/res/${image}`, { x: -48, y: 5, scale }),
    numberLabel(label, 27, 70, { x: 17, y: 2 }, { string, outline: null }),
  );

/**
 * The widget pins only the top, so `x` still sets the horizontal place. The bar is 500 wide before
 * scaling and 350 after, which ends it at x = 147, short of the icon at 188.
 */
const wavePlate = picture(
  'wavePlate',
  'MiNiGame44/res/plate',
  { x: 25, w: 466, h: 93 },
  has(Widget, { top: 18 }),
  text('waveLab', '', 27, { x: -112, y: 20, w: 176, h: 34, bold: true, ...WHITE }),
  text('progressLabel', '', 23, { x: 66, y: 20, w: 164, h: 30, ...WHITE }),
  progress('progressNode', { x: -28, y: -17, w: 500, scale: 0.7, tone: 'sun' }),
  picture('progressIcon', 'MiNiGame44/res/icon/icon_PJ_1', { x: 188, y: 2 }),
);

/**
 * The mask is anchored at its left end, so narrowing it cuts the bar from the right. The fill
 * starts 16 further left and is 16 wider: its left end stays hidden, while its right end meets the
 * edge of the full mask.
 */
const hpBar = shape(
  'hpNode',
  'track',
  { w: HP_BAR_WIDTH + 30, h: 38 },
  has(Widget, { left: 30, top: 150 }),
  node(
    'hpMaskNode',
    { x: 11 - HP_BAR_WIDTH / 2, y: 2, w: HP_BAR_WIDTH, h: 26, anchorX: 0 },
    has(Mask),
    shape('fill', 'fill_leaf', { x: -16, w: HP_BAR_WIDTH + 16, h: 26, anchorX: 0 }),
  ),
  picture('heart', 'MiNiGame44/res/heart', { x: -64, y: 1 }),
);

/**
 * Hangs just below the wave plate, which ends at 18 + 93 = 111, and shares its `x` of 25. A change
 * to the plate's height has to be followed here.
 */
const countdown = shape(
  'ctTimeNode',
  'currency',
  { x: 25, w: 260, h: 54, active: false },
  has(Widget, { top: 116 }),
  picture('clock', 'MiNiGame44/res/clock', { x: -118, y: 3 }),
  text('caption', '距敌人来袭', 22, { x: -20, y: 2, w: 130, h: 30, color: '#FFFFFF' }),
  numberLabel('ctTimeLab', 32, 64, { x: 82, y: 2 }, { color: '#FFE36B', outline: null }),
);

/**
 * The rays come after the card and before the feast, so they shine over the one and behind the
 * other.
 */
const award = node(
  'awardNode',
  { y: 300, active: false },
  capsule('card', '#0B3A58', { w: 460, h: 380, opacity: 225 }),
  loopingEffect('rays', figures.awardRays),
  picture('feast', 'MiNiGame44/res/feast'),
  text('title', '首领奖励', 52, { y: 122, w: 420, h: 66, on: 'sun', bold: true }),
  numberLabel('awardLab', 84, 420, { y: -118 }, { color: '#FFE36B', outline: '#9A4300' }),
);

/**
 * Visible from the start, unlike the joystick. The band is centred on both lines of text, at -182
 * and -218.
 */
const hint = node(
  'hintNode',
  { y: -330 },
  loopingEffect('gesture', figures.joystickHint),
  capsule('band', '#0B3A58', { y: -200, w: 660, h: 92, opacity: 225 }),
  text('earn', '拖动移动，用锅铲打包桌上的订单', 27, { y: -182, w: 590, h: 34, color: '#FFFFFF' }),
  text('spend', '站到圆圈上雇用骑手，守住店门', 27, { y: -218, w: 590, h: 34, color: '#FFE36B' }),
);

/**
 * The root fills the screen and has a camera of its own, so the HUD stays still while the world
 * camera follows the courier.
 */
export const hud = node(
  'hud',
  { w: 750, h: 1334 },
  whole(),
  has(Game44Hud),
  has(ShownBy, { camera: part('miniGame44UiCamera', Camera) }),
  node('miniGame44UiCamera', {}, has(Camera)),
  hint,
  node(
    'joystickNode',
    { active: false },
    has(Game44Joystick),
    picture('base', 'MiNiGame44/res/joystick'),
    picture('joystickBtn', 'MiNiGame44/res/knob'),
  ),
  counter('foodLab', 'food', '0', 18),
  counter('defenderLab', 'emblem_melee', 'x0', 82, 0.85),
  wavePlate,
  hpBar,
  countdown,
  award,
  pauseButton(),
  unlockTag({ left: 16, bottom: 14 }),
);
