/*
 * Builds the dungeon result screen from the shared layout, adding a revive button tied to a video
 * ad, a label for the remaining revives and a button back home.
 */
import { UI_FuBenGameWin, UI_FuBenGameWin_UIBindings } from '@/hall/sidemode/UI_FuBenGameWin';
import { button, text } from '../../../kit/ui';
import { dungeonResultScreen } from '../../dungeonKit';

export default dungeonResultScreen(
  'UI_FuBenGameWin',
  { view: UI_FuBenGameWin, ui: UI_FuBenGameWin_UIBindings },
  '副本玩法奖励翻倍',
  button('ResetBtn', 'sun', '复活', { w: 400, video: '副本玩法再玩一次' }),
  text('lastResetCountLabel', '', 27, { w: 500, h: 30, on: 'dim' }),
  button('closeBtn', 'sky', '返回主页', { w: 400 }),
);
