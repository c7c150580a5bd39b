import { HallMgr } from '@/save/HallMgr';
import type { Sample } from '../../shot/screens';

/** A veteran has just reached a new level. */
export default (({ player }) => {
  HallMgr.hallData.boxLevel = player === 'veteran' ? 11 : 1;
  return [player === 'veteran'];
}) satisfies Sample<'UI_ShopBoxRule'>;
