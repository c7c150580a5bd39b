/*
 * Builds the screen that announces something newly unlocked: an icon in a glowing bubble, a text
 * panel and an animated title. A tap target beneath them is there for closing.
 */
import { has, Layout, node, Skeleton, Sprite } from '@/engine';
import { UI_UnLockView, UI_UnLockView_UIBindings } from '@/hall/UI_UnLockView';
import { screen, shape, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { tapAnywhere, turningRays } from '../hallKit';

/**
 * The panel hangs from its top edge at y -170, so a longer description extends it downwards and
 * never into the bubble. The title animation starts inactive and has to be switched on by code.
 */
export default screen(
  'UI_UnLockView',
  { view: UI_UnLockView, ui: UI_UnLockView_UIBindings },
  tapAnywhere('closeBtn'),
  node(
    'card',
    { y: 70 },
    turningRays('guang', 780),
    shape('glow', 'glow', { w: 460, h: 460 }),
    shape('bubble', 'bubble_q4', { w: 260, h: 260 }),
    node('iconSprite', { w: 190, h: 190 }, has(Sprite)),
    shape(
      'panel',
      'panel',
      { y: -170, w: 600, h: 200, anchorY: 1 },
      has(Layout, { kind: 'column', grow: true, spacingY: 6, paddingTop: 30, paddingBottom: 48 }),
      text('nameLabel', '', 44, { w: 520, h: 60 }),
      text('infoLabel', '', 27, { w: 510, on: 'soft' }),
    ),
  ),
  node('titleAnimation', { y: 340, active: false }, has(Skeleton, { data: figures.titleAnimation })),
  text('hint', '点 击 任 意 位 置 继 续', 27, { y: -440, w: 640, h: 40, on: 'dim' }),
);
