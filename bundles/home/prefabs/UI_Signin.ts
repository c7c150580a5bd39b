/*
 * Builds the seven day sign-in popup. The last day has a wider card of its own and a separate
 * container.
 */
import { node } from '@/engine';
import { UI_Signin, UI_Signin_UIBindings } from '@/liveops/UI_Signin';
import { button, popup } from '../../kit/ui';
import { dayCard, dayGrid, timeLeft, wiggling } from '../liveopsKit';

/**
 * Mirrors one gift on both sides: side -1 gives x -200 and angle 10, side 1 gives x 200 and angle
 * -10.
 */
const gifts = [-1, 1].map((side) =>
  wiggling('gift', 'home/res/liveops/gift', { x: side * 200, y: 2, scale: 0.8, angle: -side * 10 }),
);

/**
 * The button and the countdown occupy nearly the same spot, as alternatives.
 */
export default popup(
  'UI_Signin',
  {
    view: UI_Signin,
    ui: UI_Signin_UIBindings,
    prefabs: { card: dayCard('card', 190), lastCard: dayCard('card_lilac', 598, ...gifts) },
    title: '七日签到',
    w: 680,
    h: 900,
    close: 'closeBtn',
  },
  dayGrid('days', 3, { y: 376 }),
  node('lastDay', { y: -158 }),
  button('signBtn', 'sun', '领取', { y: -342, w: 360 }),
  timeLeft('waitNode', '距下次签到', 30, { y: -336 }),
);
