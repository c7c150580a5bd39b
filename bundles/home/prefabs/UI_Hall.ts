import { has, node, Skeleton, Widget } from '@/engine';
import { I18nImage } from '@/core/I18nImage';
import { UI_Hall, UI_Hall_UIBindings } from '@/hall/UI_Hall';
import { AddPowerByTime } from '@/save/AddPowerByTime';
import { button, currency, picture, plaster, screen, shape, text, whole } from '../../kit/ui';

const NOTE = '大厅即将在这里开放，先去治疗下一位病人吧！';

export default screen(
  'UI_Hall',
  { view: UI_Hall, ui: UI_Hall_UIBindings },
  picture('room', 'home/res/hall/room', { w: 750, h: 1334 }, whole()),
  node(
    'top',
    { w: 750, h: 110 },
    has(Widget, { top: 0 }),
    currency('gold', { icon: 'common/res/prop/prop_1001', label: 'goldLb', x: -115, w: 200 }),
    currency('stamina', { icon: 'common/res/prop/prop_1003', label: 'staminaLb', x: 115, w: 200 }),
    node('refill', {}, has(AddPowerByTime)),
    button('gmBtn', 'sky', 'GM', { x: 290, w: 120, size: 's' }),
  ),
  plaster('title', '候诊室', { y: 460, fontSize: 56, title: true, w: 600 }),
  picture('tunnel', 'home/res/hall/tunnel', { y: 130 }),
  node('boss', { y: 130 }, has(Skeleton)),
  shape(
    'panel',
    'panel',
    { y: -290, w: 620, h: 270 },
    text('levelLb', '', 44, { y: 80, w: 520, h: 56 }),
    text('levelNameLb', '', 31, { y: 30, w: 520, h: 42 }),
    text('note', NOTE, 25, { y: -48, w: 540, h: 84, wrap: true, on: 'soft' }),
  ),
  button('startBtn', 'sun', '', {
    y: -520,
    w: 380,
    inside: [picture('words', 'home/kaishi_1', { y: 7 }, has(I18nImage, { url: 'kaishi_1' }))],
  }),
);
