/*
 * Gives a veteran 32 green chests, one purple chest and 25 box experience, while a new player's
 * save stays as it is.
 */
import { PropId } from '@/core/Const_Common';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Sample } from '../../shot/screens';

export default (({ player }) => {
  if (player === 'veteran') {
    PlayerDataMgr.AddPropById(PropId.绿色宝箱, 32);
    PlayerDataMgr.AddPropById(PropId.紫色宝箱, 1);
    HallMgr.hallData.boxSaveData.boxExp = 25;
  }
  return [];
}) satisfies Sample<'UI_BoxInfo'>;
