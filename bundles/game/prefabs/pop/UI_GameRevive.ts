/*
 * Defines the revive screen: a panel with a text, a progress bar and a promise, then the buttons
 * to revive or give up. The changing labels start empty and are there for the view to fill.
 */
import { UI_GameRevive, UI_GameRevive_UIBindings } from '@/battle/ui/pop/UI_GameRevive';
import { Animation, has, node, RichText, Skeleton } from '@/engine';
import { clips } from '../../../kit/clips';
import { button, inkOn, progress, screen, shape, text } from '../../../kit/ui';
import { figures } from '../../ani/figures';

/**
 * The window_in clip is on root, so it moves the panel and buttons together. The ani figure is a
 * sibling of root, so neither that clip nor root's offset of -40 affects it, and nothing here
 * starts its animation.
 */
export default screen(
  'UI_GameRevive',
  { view: UI_GameRevive, ui: UI_GameRevive_UIBindings },
  node(
    'root',
    { y: -40 },
    has(Animation, { clips: [clips.window_in], autoplay: true }),
    shape(
      'panel',
      'panel',
      { y: 10, w: 640, h: 360 },
      node('lastBoShuLabel', { y: 48, w: 560, h: 76 }, has(RichText, { fontSize: 36, ...inkOn('paper') })),
      progress('progressBar', { y: -30, w: 500, label: 'progressLabel' }),
      text('promise', '复活后大幅度击退病毒', 27, { y: -98, w: 560, h: 40, on: 'soft' }),
    ),
    button('ReviveBtn', 'sun', '复活', { y: -258, w: 420, video: '战斗复活' }),
    text('lastCountLabel', '', 25, { y: -338, w: 420, h: 36, on: 'dim', bold: true }),
    button('giveUpBtn', 'sky', '放弃复活', { y: -430, w: 280, size: 'm' }),
  ),
  node('ani', { y: 160 }, has(Skeleton, { data: figures.reviveAni })),
);
