/*
 * Adds six 免广卡 to the save, then passes the screen a callback that does nothing.
 */
import { PropId } from '@/core/Const_Common';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Sample } from '../../shot/screens';

export default (() => {
  PlayerDataMgr.AddPropById(PropId.免广卡, 6);
  return [() => {}];
}) satisfies Sample<'UI_UseAdvoucher'>;
