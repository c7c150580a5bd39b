import { BoxType } from '@/battle/offers';
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

/** A veteran's weapon levels unlock the best perks. */
export default ((setting) =>
  halted(setting, 30, {
    boxtype: setting.player === 'veteran' ? BoxType.good : BoxType.perk,
  })) satisfies Sample<'UI_GameWord'>;
