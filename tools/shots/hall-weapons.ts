import { ModuleIndexs } from '@/hall/Const_Module';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { prepareSave } from '../prepareSave';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

/** The weapons tab. A new player has an empty slot, a spare weapon and some shards. */
export default ((setting) =>
  openHallPage(setting, ModuleIndexs.WareHouse, () => {
    if (setting.player === 'veteran') return;
    prepareSave({ chapter: 5, items: { 1: 8, 4: 3, 9: 5, 13: 1, 24: 2 } });
    PlayerDataMgr.RemoveDressUpEquip(15);
  })) satisfies Shot;
