import { has, node, Skeleton } from '@/engine';
import { I18nImage } from '@/core/I18nImage';
import { Module_Fighting, Module_Fighting_UIBindings } from '@/hall/fighting/Module_Fighting';
import { button, picture, text, whole } from '../../kit/ui';
import { tabPage } from '../hallKit';

export default tabPage(
  'Module_Fighting',
  { view: Module_Fighting, ui: Module_Fighting_UIBindings },
  picture('room', 'home/res/hall/room', { w: 750, h: 1334 }, whole()),
  button('gmBtn', 'sky', 'GM', { x: 290, y: 500, w: 120, size: 's' }),
  picture('tunnel', 'home/res/hall/tunnel', { y: 130 }),
  node('boss', { y: 130 }, has(Skeleton)),
  text('levelLb', '', 44, { y: -170, w: 520, h: 56, on: 'mint' }),
  text('levelNameLb', '', 31, { y: -230, w: 520, h: 42, on: 'mint' }),
  button('startBtn', 'sun', '', {
    y: -390,
    w: 380,
    inside: [picture('words', 'home/kaishi_1', { y: 7 }, has(I18nImage, { url: 'kaishi_1' }))],
  }),
);
