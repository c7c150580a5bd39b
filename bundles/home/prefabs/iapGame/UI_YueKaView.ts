/*
 * Declares an offer screen whose whole content is one scrolling column, pinned to full height by a
 * Widget with zero margins.
 */
import { has, Widget } from '@/engine';
import { UI_YueKaView, UI_YueKaView_UIBindings } from '@/shop/offers/UI_YueKaView';
import { scrollingColumn } from '../../growthKit';
import row from '../../item/iapGame/item_yueKaItem';
import { offerScreen } from '../../offerKit';

export default offerScreen(
  'UI_YueKaView',
  { view: UI_YueKaView, ui: UI_YueKaView_UIBindings, prefabs: { row } },
  scrollingColumn('scrollViewNode', 'itemFather', has(Widget, { top: 0, bottom: 0 })),
);
