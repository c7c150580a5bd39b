/*
 * Lays out the detail popup for one collectible. A summary block comes first, with the portrait,
 * quality banner, name, current and next star counts and a progress bar, then a heading, an empty
 * attribute column and the upgrade button. The row prefab is handed to the view, which works with
 * the named nodes declared here.
 */
import { node } from '@/engine';
import { UI_ColectoblesInfo, UI_ColectoblesInfo_UIBindings } from '@/hall/collection/UI_ColectoblesInfo';
import { button, picture, popup, progress, text } from '../../kit/ui';
import { figures } from '../ani/figures';
import { column, effect, GAIN, leadsTo, portrait } from '../growthKit';
import ciTiaoPfb from '../item/item_coleInfoCiTiaoItem';

/**
 * The upgrade effect shares the portrait's position (-206, 14) and comes last, so it plays on top
 * of it. The banner's scale of 0.5 also halves its label: 46 point text shows at 23.
 */
const overview = node(
  'overview',
  { w: 590, h: 210 },
  portrait('frameSprite', { x: -206, y: 14 }),
  picture(
    'titleSprite',
    'home/res/title/banner_1',
    { x: -206, y: -78, w: 380, h: 98, scale: 0.5 },
    text('qualityLabel', '', 46, { y: 7, w: 200, h: 64, on: 'q1' }),
  ),
  text('goodsNameLabel', '', 36, { x: 100, y: 70, w: 384, h: 52, bold: true }),
  text('caption', '星级', 25, { x: -44, y: 6, w: 90, h: 36, on: 'soft' }),
  picture('star', 'home/res/upLevel/star', { x: 30, y: 8, w: 46, h: 46 }),
  text('currStartLabel', '', 30, { x: 88, y: 6, w: 70, h: 40, bold: true }),
  leadsTo({ x: 146, y: 6 }),
  picture('star', 'home/res/upLevel/star', { x: 196, y: 8, w: 46, h: 46 }),
  text('nextStartLabel', '', 30, { x: 254, y: 6, w: 70, h: 40, color: GAIN, bold: true }),
  progress('countProgress', { x: 100, y: -60, w: 384, label: 'countLabel' }),
  effect('upLevelAni', figures.upLevelAni, { x: -206, y: 14 }),
);

export default popup(
  'UI_ColectoblesInfo',
  {
    view: UI_ColectoblesInfo,
    ui: UI_ColectoblesInfo_UIBindings,
    prefabs: { ciTiaoPfb },
    title: '藏品详情',
    close: 'closeBtn',
    gap: 20,
  },
  overview,
  text('heading', '拥有属性', 31, { w: 560, h: 44 }),
  column('citiaoFather', 590, 12),
  button('upLevelBtn', 'leaf', '升级', { w: 290 }),
);
