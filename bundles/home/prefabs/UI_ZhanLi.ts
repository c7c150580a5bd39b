/*
 * Builds the warning shown when the player's power is too low for a fight. No close button is
 * named in the options; the choice is between going back and fighting anyway.
 */
import { UI_ZhanLi, UI_ZhanLi_UIBindings } from '@/hall/fighting/UI_ZhanLi';
import { button, picture, popup, text } from '../../kit/ui';

export default popup(
  'UI_ZhanLi',
  { view: UI_ZhanLi, ui: UI_ZhanLi_UIBindings, title: '战力不足', tone: 'pink', w: 640, h: 600 },
  picture('patient', 'home/res/fighting/strongPatient', { y: 128 }),
  text('warning', '这只虫虫比你强得多，先去升级会轻松些。', 26, {
    y: -12,
    w: 540,
    h: 76,
    wrap: true,
    on: 'soft',
  }),
  text('question', '仍然要出战吗？', 33, { y: -80, w: 540, h: 46 }),
  button('backBtn', 'sky', '否', { x: -142, y: -192, w: 264 }),
  button('queBtn', 'sun', '是', { x: 142, y: -192, w: 264 }),
);
