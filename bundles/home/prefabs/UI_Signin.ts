import { node } from '@/engine';
import { UI_Signin, UI_Signin_UIBindings } from '@/liveops/UI_Signin';
import { button, popup } from '../../kit/ui';
import { dayCard, timeLeft, wiggling } from '../liveopsKit';

const STEP = { x: 204, y: 216 };

const firstSix = [0, 1, 2, 3, 4, 5].map((i) =>
  dayCard(i + 1, { x: ((i % 3) - 1) * STEP.x, y: i < 3 ? STEP.y : 0 }),
);
const gifts = [-1, 1].map((side) =>
  wiggling('gift', 'home/res/liveops/gift', { x: side * 200, y: 2, scale: 0.8, angle: -side * 10 }),
);

export default popup(
  'UI_Signin',
  { view: UI_Signin, ui: UI_Signin_UIBindings, title: '七日签到', w: 680, h: 900, close: 'closeBtn' },
  node('days', { y: 58 }, ...firstSix, dayCard(7, { y: -STEP.y, w: 598 }, ...gifts)),
  button('signBtn', 'sun', '签到', { y: -342, w: 360 }),
  timeLeft('waitNode', '距下次签到', 30, { y: -336 }),
);
