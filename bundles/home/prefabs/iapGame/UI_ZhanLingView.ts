/*
 * Declares an offer screen built on the shared track page, adding a progress bar, a level badge
 * and a time label to its header.
 */
import { UI_ZhanLingView, UI_ZhanLingView_UIBindings } from '@/shop/offers/UI_ZhanLingView';
import { picture, progress, text } from '../../../kit/ui';
import { offerScreen, trackPage } from '../../offerKit';

/**
 * `trackPage` returns a list of parts, hence the spread. The two labels start empty.
 */
export default offerScreen(
  'UI_ZhanLingView',
  { view: UI_ZhanLingView, ui: UI_ZhanLingView_UIBindings },
  ...trackPage(
    { title: '战令', art: 'pass', on: 'q3', hint: '通过每日任务活跃点数，获得战令积分' },
    progress('expJinDuTiao', { x: -150, y: -26, w: 330, tone: 'sun', label: 'expLabel' }),
    picture(
      'level',
      'home/res/iapGame/track/reached',
      { x: 46, y: -26, scale: 0.9 },
      text('currLevelLabel', '', 38, { y: 6, w: 62, h: 50, bold: true }),
    ),
    text('finishTimeLabel', '', 25, { x: -116, y: -92, w: 430, h: 36, on: 'q3' }),
  ),
);
