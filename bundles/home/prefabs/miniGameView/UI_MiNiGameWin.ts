/*
 * Fills the shared result screen with a cause line and two buttons.
 */
import { UI_MiNiGameWin, UI_MiNiGameWin_UIBindings } from '@/liveops/hub/UI_MiNiGameWin';
import { button, text } from '../../../kit/ui';
import { sideResultScreen } from '../../sideGameKit';

/**
 * No `lossBanner` is passed, so the default one applies. The layout requires "closeBtn".
 */
export default sideResultScreen(
  'UI_MiNiGameWin',
  { view: UI_MiNiGameWin, ui: UI_MiNiGameWin_UIBindings, bannerY: 70 },
  text('cause', '', 34, { w: 680, h: 46, on: 'dim', bold: true }),
  button('ResetBtn', 'sun', '再玩一次', { w: 400, video: '直播玩法再玩一次' }),
  button('closeBtn', 'sky', '返回主页', { w: 400 }),
);
