/*
 * Declares a popup, 600 wide, with a title, a close button and a single line of text.
 */
import { MiNiGame_MoreGame, MiNiGame_MoreGame_UIBindings } from '@/liveops/MiNiGame_MoreGame';
import { popup, text } from '../../kit/ui';

export default popup(
  'MiNiGame_MoreGame',
  { view: MiNiGame_MoreGame, ui: MiNiGame_MoreGame_UIBindings, title: '更多游戏', w: 600, close: 'closeBtn' },
  text('note', '敬请期待', 40, { w: 500, h: 180, on: 'soft' }),
);
