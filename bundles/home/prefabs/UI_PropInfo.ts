/*
 * Builds the item detail popup: a banner with the icon and name, then a description. There are two
 * ways out, the corner button and a tap target behind the window, each with its own name for the
 * view.
 */
import { node } from '@/engine';
import { UI_PropInfo, UI_PropInfo_UIBindings } from '@/hall/UI_PropInfo';
import { itemIcon } from '../../kit/itemIcon';
import { picture, popup, text } from '../../kit/ui';
import { tapAnywhere } from '../hallKit';

export default popup(
  'UI_PropInfo',
  {
    view: UI_PropInfo,
    ui: UI_PropInfo_UIBindings,
    prefabs: { item: itemIcon },
    title: '详情',
    w: 620,
    close: 'closeBtn',
    behind: [tapAnywhere('closeBigBtn')],
  },
  picture(
    'hengFuSprite',
    'home/res/propInfo/henfu_0',
    { w: 540, h: 190 },
    node('itemFather', { x: -172, y: 8, scale: 1.2 }),
    text('nameLabel', '', 38, { x: 80, y: 8, w: 320, h: 110, wrap: true, even: false, on: 'q0' }),
  ),
  text('decLabel', '', 27, { w: 520 }),
);
