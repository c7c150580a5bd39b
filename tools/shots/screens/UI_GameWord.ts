import { BoxType } from '@/battle/offers';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

/** A veteran's weapons are good enough for the best perks. */
export default (async (setting) => {
  const isVeteran = setting.player === 'veteran';
  const args = await halted(setting, 30, { boxtype: isVeteran ? BoxType.good : BoxType.perk });
  if (isVeteran) for (const id of Excel.dragonskill_all.keys()) PlayerDataMgr.GetEquipDataById(id).level = 9;
  return args;
}) satisfies Sample<'UI_GameWord'>;
