/*
 * Assembles the garden game from the sliding board, the fixed controls around it and the store.
 * Later children lie in front, so the store covers the controls beneath it when it opens.
 */
import { handler, has, node, Sprite, Widget } from '@/engine';
import { Game45Hint } from '@/side/MiNiGame45/Game45Hint';
import { Game45Rage } from '@/side/MiNiGame45/Game45Rage';
import { MiNiGame45 } from '@/side/MiNiGame45/MiNiGame45';
import { numberLabel, pauseButton, sideGame, unlockTag } from '../../kit/side';
import { picture, pressable, progress, text, whole } from '../../kit/ui';
import { board } from '../board';
import { store } from '../store';

const purse = picture(
  'purse',
  'MiNiGame45/res/pursePlate',
  { w: 140, h: 57 },
  has(Widget, { top: 34, left: 30 }),
  picture('coin', 'MiNiGame45/res/coin', { x: -52, y: 3 }),
  numberLabel('coinLab', 28, 80, { x: 18, y: 2 }, { outline: '#0B4C60' }),
);

/**
 * The bar is 580 wide before scaling and about 365 after, which fits the plate of 440.
 */
const wavePlate = picture(
  'wavePlate',
  'MiNiGame45/res/wavePlate',
  { x: 35, w: 440, h: 89 },
  has(Widget, { top: 18 }),
  text('waveLabel', '', 27, { y: 19, w: 340, h: 36, color: '#FFFFFF', bold: true }),
  progress('waveNode', { y: -16, w: 580, scale: 0.63, tone: 'sun' }),
);

const saleBin = picture(
  'saleNode',
  'MiNiGame45/res/bin',
  { x: -300, y: -156 },
  text('saleLabel', '出售', 25, { y: -34, w: 100, h: 32, on: 'coral' }),
);

/**
 * The click handler names this very node, where `Game45Rage` sits. The mask comes last, so once it
 * is active it dims the flame and the caption, with the number on top.
 */
const rageButton = picture(
  'rageNode',
  'MiNiGame45/res/rage',
  { w: 124, h: 124, active: false },
  has(Widget, { right: 16, bottom: 22 }),
  has(Game45Rage),
  ...pressable({ clicks: [handler('rageNode', Game45Rage, 'rage')] }),
  picture('rageIcon', 'MiNiGame45/res/flame', { y: 16 }),
  text('rageLabel', '狂暴', 25, { y: -28, w: 80, h: 32, on: 'coral' }),
  node(
    'jiasu_mask',
    { active: false },
    has(Sprite, { path: 'MiNiGame45/res/rageMask', fillFrom: 'counterclockwise' }),
    numberLabel('time', 34, 96, { y: 12 }),
  ),
);

/**
 * The hand comes after the carried item and is offset to the lower right, so it appears to hold
 * it.
 */
const hint = node(
  'hint',
  { active: false },
  has(Game45Hint),
  picture('carried', 'MiNiGame45/res/icon/daoju_1', { scale: 0.8, opacity: 190 }),
  picture('hand', 'MiNiGame45/res/hand', { x: 32, y: -45 }),
);

/**
 * The grass fills the whole screen behind the board, so no gap shows while the board slides.
 * `dragNode` is last, which keeps its contents in front of the store and the hint.
 */
export default sideGame(
  'MiNiGame45',
  has(MiNiGame45),
  node('grass', { w: 750, h: 1334 }, whole(), has(Sprite, { color: '#6FC65E' })),
  board,
  purse,
  wavePlate,
  pauseButton(),
  unlockTag({ left: 16, top: 108 }),
  saleBin,
  rageButton,
  store,
  hint,
  node('dragNode', {}),
);
