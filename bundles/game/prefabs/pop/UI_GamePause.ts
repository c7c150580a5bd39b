import { UI_GamePause, UI_GamePause_UIBindings } from '@/battle/ui/pop/UI_GamePause';
import { node } from '@/engine';
import { button, capsule, line, picture, popup, soundSettings, text } from '../../../kit/ui';

const cost = capsule(
  'cost',
  '#0B4C60',
  { x: 96, y: 48, w: 84, h: 40 },
  picture('prop_1003', 'common/res/prop/prop_1003', { x: -28, y: 2, w: 50, h: 50 }),
  text('tiliNum', '', 27, { x: 12, y: 1, color: '#FFFFFF', bold: true }),
);

export default popup(
  'UI_GamePause',
  { view: UI_GamePause, ui: UI_GamePause_UIBindings, title: '暂停', close: 'closeBtn', gap: 22 },
  soundSettings(),
  line(0, 582),
  node(
    'leaving',
    { w: 582, h: 138 },
    button('quitBtn', 'coral', '退出', { x: -150, y: 14, w: 282, size: 'm' }),
    button('restartBtn', 'sky', '重新开始', { x: 150, y: 14, w: 282, size: 'm', inside: [cost] }),
    text('warning', '', 23, { y: -54, w: 582, h: 32, on: 'soft' }),
  ),
  button('continueBtn', 'sun', '继续游戏', { w: 420 }),
);
