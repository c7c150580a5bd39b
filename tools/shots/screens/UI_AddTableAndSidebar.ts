/*
 * Merges reward days and ids into a veteran's hall data; the view itself takes no arguments.
 */
import { HallMgr } from '@/save/HallMgr';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  if (player === 'veteran')
    Object.assign(HallMgr.hallData, { cblRewardDay: 3, cblRewardGetIds: [1, 2], tableRewardDay: 1 });
  return [];
}) satisfies Sample<'UI_AddTableAndSidebar'>;
