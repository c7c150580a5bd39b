/*
 * Lists the shop tab and three screens of paid offers as entries of one row.
 */
import { ModuleIndexs } from '@/hall/Const_Module';
import { listRow } from '../lists/listRow';

export default listRow('the shop and the paid offers', {
  'shop tab': { tab: ModuleIndexs.Shop },
  'growth fund': { screen: 'UI_JiJinView' },
  'battle pass': { screen: 'UI_ZhanLingView' },
  cards: { screen: 'UI_YueKaView' },
});
