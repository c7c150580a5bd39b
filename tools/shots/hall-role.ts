import { PropId } from '@/core/Const_Common';
import { ModuleIndexs } from '@/hall/Const_Module';
import { prepareSave } from '../prepareSave';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

/** The role tab; for a new player, on the day it opens. */
export default ((setting) =>
  openHallPage(setting, ModuleIndexs.UpLevel, () => {
    if (setting.player === 'new')
      prepareSave({ chapter: 4, levels: [10, 2, 1], items: { [PropId.金币]: 205 } });
  })) satisfies Shot;
