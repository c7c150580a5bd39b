import { has, node, Widget } from '@/engine';
import { I18nImage } from '@/core/I18nImage';
import { UI_Hall, UI_Hall_UIBindings } from '@/hall/UI_Hall';
import { button, currency, picture, plaster, screen, shape, text, whole } from '../../kit/ui';

export default screen(
  'UI_Hall',
  { view: UI_Hall, ui: UI_Hall_UIBindings },
  picture('room', 'home/res/hall/room', { w: 750, h: 1334 }, whole()),
  node(
    'top',
    { w: 750, h: 110 },
    has(Widget, { top: 0 }),
    currency('gold', { icon: 'common/res/prop/prop_1001', label: 'goldLb', w: 220 }),
    button('gmBtn', 'sky', 'GM', { x: 290, w: 120, size: 's' }),
  ),
  shape(
    'panel',
    'panel',
    { y: 250, w: 620, h: 400 },
    plaster('title', '候诊室', { y: 200, fontSize: 56, title: true, w: 540 }),
    text('levelLb', '', 60, { y: 84, w: 520, h: 76 }),
    text('levelNameLb', '', 34, { y: 14, w: 520, h: 48 }),
    text('note', '大厅即将在这里开放，先去治疗下一位病人吧！', 27, {
      y: -88,
      w: 500,
      h: 110,
      wrap: true,
      on: 'soft',
    }),
  ),
  button('startBtn', 'sun', '', {
    y: -330,
    w: 380,
    inside: [picture('words', 'home/kaishi_1', { y: 7 }, has(I18nImage, { url: 'kaishi_1' }))],
  }),
);
