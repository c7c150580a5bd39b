/*
 * Defines a screen with a single figure 160 above the centre. It has no autoplay, so the animation
 * must be started from code.
 */
import { UI_BossComming } from '@/battle/ui/UI_BossComming';
import { has, node, Skeleton } from '@/engine';
import { screen } from '../../../kit/ui';
import { figures } from '../../ani/figures';

export default screen(
  'UI_BossComming',
  { view: UI_BossComming },
  node('ani', { y: 160 }, has(Skeleton, { data: figures.bossComming })),
);
