/* The two panels of the guess at the boss's weak point. */
import { handler, has, node, Skeleton } from '@/engine';
import { Game47Weakness } from '@/side/MiNiGame47/Game47Weakness';
import { lifeBar, loopingEffect } from '../kit/side';
import { button, picture, plaster, pressable, shape, text } from '../kit/ui';
import { figures } from './ani/figures';

/** On the boss's portrait: ice bag, snout, paw, tail and belly. */
const PARTS = [
  [0, 135],
  [0, 5],
  [-135, 15],
  [145, 20],
  [-5, -125],
];

/**
 * The index becomes the button's name, "0" to "4", so a new order in PARTS renames the buttons.
 * All of them share one click handler.
 */
const partButton = ([x, y]: number[], i: number) =>
  node(
    String(i),
    { x, y, w: 108, h: 108 },
    ...pressable({ clicks: [handler('weakness', Game47Weakness, 'pitchWeakness')] }),
    loopingEffect('mark', figures.target),
    text('sign', '?', 46, { y: 2, on: 'sun' }),
    picture('enter', 'MiNiGame47/res/chosen', { active: false }),
  );

/**
 * Only the skeleton is scaled by 1.15. The buttons are its siblings, so PARTS holds unscaled
 * offsets: 135 ends up at 135 - 42 = 93 in the panel.
 */
const choice = shape(
  'weaknessNode',
  'panel',
  { y: -130, w: 600, h: 540, active: false },
  plaster('title', '请选择一个部位作为弱点', { y: 264, w: 640, fontSize: 38 }),
  text('question', 'boss弱点已经刷新，猜猜弱点是哪个？', 25, { y: 190, w: 540, h: 64 }),
  node(
    'parts',
    { y: -42 },
    node('figure', { scale: 1.15 }, has(Skeleton, { data: figures.boss, autoplay: 'zou1', timeScale: 0.4 })),
    ...PARTS.map(partButton),
  ),
  lifeBar('timeBar', 'friend', { y: -266, w: 400 }),
);

/**
 * Both messages take the same place and start hidden, so just one may be shown at a time.
 */
const message = (name: string, string: string, color: string) =>
  text(name, string, 36, { y: 56, w: 500, h: 110, color, active: false });

const result = shape(
  'pitchNode',
  'panel',
  { y: -130, w: 580, h: 280, active: false },
  message('sucess', '选择正确！ 攻击弱点伤害翻倍！', '#1E8A3C'),
  message('fail', '恭喜您！选择错误！', '#B81A4E'),
  button('closePitchBtn', 'sky', '确定', {
    y: -62,
    size: 'm',
    button: { clicks: [handler('weakness', Game47Weakness, 'closePitch')] },
  }),
);

/**
 * The component sits on the parent, which stays active while both panels are hidden. The click
 * handlers find it by the name "weakness", so a new name has to be changed there too.
 */
export const weakness = node('weakness', {}, has(Game47Weakness), choice, result);
