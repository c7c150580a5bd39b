/*
 * Builds the popup for choosing a side mode dungeon and its difficulty. Two arrows flank the
 * picture, with the difficulty and a row for reward icons below. The bottom holds two alternative
 * panels: one with the sweep and challenge buttons, and one saying that the previous difficulty
 * must be cleared first. The second starts inactive, and the two overlap, so only one should be
 * active at a time.
 */
import { has, Layout, node, type NodeSpec } from '@/engine';
import { PriceButton } from '@/hall/sidemode/PriceButton';
import { UI_ModulePop, UI_ModulePop_UIBindings } from '@/hall/sidemode/UI_ModulePop';
import type { AdPlace } from '@/platform/adPlaces';
import { itemIcon } from '../../kit/itemIcon';
import { button, capsule, line, picture, popup, pressable, shape, text, videoMark } from '../../kit/ui';

/**
 * The side sets both position and direction. For -1 the node is at x -226 with scaleX 1, and for 1
 * it is at x 226 with scaleX -1, which mirrors the shape.
 */
const arrow = (name: string, side: -1 | 1): NodeSpec =>
  node(
    name,
    { x: 226 * side, y: 190, w: 110, h: 150 },
    ...pressable(),
    shape('arrow', 'arrow', { scaleX: -side }),
  );

/** A button with today's remaining uses below it. */
function offer(
  name: string,
  buttonName: string,
  tone: 'sun' | 'sky',
  caption: string,
  video: AdPlace,
  countLabel: string,
): NodeSpec {
  // The ad place and tone reach the video mark as well as the button, so the mark matches the
  // button's colour.
  const face = button(buttonName, tone, caption, {
    y: 20,
    w: 290,
    fontSize: 32,
    cost: 'price',
    inside: [videoMark(video, tone, 40, { y: -15 })],
  });
  // Copies the button's spec and appends PriceButton to its components. Spreading the existing
  // list matters, since replacing it would drop what button() put there.
  return node(
    name,
    { w: 290, h: 150 },
    { ...face, components: [...face.components, has(PriceButton)] },
    text(countLabel, '', 23, { y: -56, w: 280, h: 32, on: 'soft' }),
  );
}

/**
 * The two offers fit their panel: 290 + 14 + 290 = 594 of 620. The difficulty capsule starts with
 * width 0 and grows around its text, so names of different length stay centred.
 */
export default popup(
  'UI_ModulePop',
  {
    view: UI_ModulePop,
    ui: UI_ModulePop_UIBindings,
    prefabs: { icon: itemIcon },
    title: '',
    titleLabel: 'itemname',
    tone: 'pink',
    h: 820,
    close: 'closeBtn',
  },
  picture('luSpr', 'home/res/fubenUi/tu_5', { y: 200, w: 250, h: 250 }),
  arrow('leftBtn', -1),
  arrow('rightBtn', 1),
  capsule(
    'difficulty',
    '#115E6E',
    { y: 62, w: 0, h: 52 },
    has(Layout, { grow: true, paddingLeft: 30, paddingRight: 30, spacingX: 10 }),
    text('caption', '难度', 27, { color: '#CFFBEF' }),
    text('nanduLb', '', 34, { color: '#FFE36B' }),
  ),
  node(
    'heading',
    { y: -4, w: 600, h: 44 },
    has(Layout, { align: 'center', spacingX: 18 }),
    line(0, 190),
    text('label', '奖励', 30, { on: 'soft' }),
    line(0, 190),
  ),
  node('itemNode', { y: -100, w: 600, h: 112 }, has(Layout, { align: 'center', spacingX: 30 })),
  node(
    'reachedPanel',
    { y: -276, w: 620, h: 150 },
    has(Layout, { align: 'center', spacingX: 14 }),
    offer('saoDangNode', 'saoDangBtn', 'sky', '扫荡', '副本扫荡', 'saoDangCountLabel'),
    offer('openNode', 'openBtn', 'sun', '挑战', '副本视频挑战', 'itemcount'),
  ),
  node(
    'lockedPanel',
    { y: -266, active: false },
    picture('lock', 'common/res/icon/lock', { y: 34 }),
    text('notice', '请先通关上一个难度', 30, { y: -32, w: 560, h: 44, on: 'soft' }),
  ),
);
