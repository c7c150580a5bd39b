/*
 * Defines the pause popup: sound settings, a dividing line, the quit and restart buttons with room
 * for a warning, and the button to continue.
 */
import { UI_GamePause, UI_GamePause_UIBindings } from '@/battle/ui/pop/UI_GamePause';
import { node } from '@/engine';
import { button, line, popup, soundSettings, text } from '../../../kit/ui';

/**
 * The two buttons are 282 wide at -150 and 150, so they span -291 to 291. That fills the 582 of
 * the row and the line, with a gap of 18 between them.
 */
export default popup(
  'UI_GamePause',
  { view: UI_GamePause, ui: UI_GamePause_UIBindings, title: '暂停', close: 'closeBtn', gap: 22 },
  soundSettings(),
  line(0, 582),
  node(
    'leaving',
    { w: 582, h: 156 },
    button('quitBtn', 'coral', '退出', { x: -150, y: 22, w: 282, fontSize: 32 }),
    button('restartBtn', 'sky', '重新开始', { x: 150, y: 22, w: 282, fontSize: 32, cost: 'tiliNum' }),
    text('warning', '', 23, { y: -60, w: 582, h: 32, on: 'soft' }),
  ),
  button('continueBtn', 'sun', '继续游戏', { w: 420 }),
);
