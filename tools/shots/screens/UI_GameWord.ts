import { Excel } from '@/excel';
import { Logic_BuffControl } from '@/battle/Logic_BuffControl';
import { BoxType } from '@/battle/offers';
import { halted } from '../../shot/halted';
import type { Sample } from '../../shot/screens';

/** A veteran's weapon levels unlock the best perks. `--perks 98,99` shows the cards of these perks. */
export default (async (setting) => {
  const args = await halted(setting, 30, {
    boxtype: setting.player === 'veteran' ? BoxType.good : BoxType.perk,
  });
  const perks = setting.numbers?.('perks');
  if (perks) Logic_BuffControl.getRandomWords = () => perks.map((id) => Excel.dragonword(id)!);
  return args;
}) satisfies Sample<'UI_GameWord'>;
