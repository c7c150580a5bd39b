/*
 * Builds the screen that offers a revival, on the frame of the side games' result screens. The
 * player either revives through the button tagged with a video or gives up with the smaller one.
 * The count label starts empty and shows nothing until its text is set.
 */
import { FuBenGuiFuHuo, FuBenGuiFuHuo_UIBindings } from '@/side/rerizerurid/FuBenGuiFuHuo';
import { figures } from '../../home/ani/figures';
import { sideResultScreen } from '../../home/sideGameKit';
import { button, text } from '../../kit/ui';

export default sideResultScreen(
  'FuBenGuiFuHuo',
  { view: FuBenGuiFuHuo, ui: FuBenGuiFuHuo_UIBindings, bannerY: 130, lossBanner: figures.reviveAni },
  text('promise', '复活后大幅度击退病毒', 32, { w: 640, h: 46, on: 'dim', bold: true }),
  button('reviveBtn', 'sun', '复活', { w: 420, video: 'diz复活' }),
  text('countLabel', '', 27, { w: 500, h: 30, on: 'dim' }),
  button('closeBtn', 'sky', '放弃复活', { w: 280, size: 'm' }),
);
