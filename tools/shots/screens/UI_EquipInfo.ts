/*
 * Gives the chosen weapon a level and 18 of its item, then builds the view's data. `cardData` is
 * called last, so that it runs on the updated save.
 */
import { cardData } from '@/hall/weapons/Item_CardItem';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Sample } from '../../shot/screens';

/** `--weapons 5` shows another weapon than the pill. */
export default ((setting) => {
  const [weaponId = 1] = setting.numbers?.('weapons') ?? [];
  PlayerDataMgr.AddEquipLevel(weaponId);
  PlayerDataMgr.AddPropById(weaponId, 18);
  return [{ openData: cardData(weaponId) }];
}) satisfies Sample<'UI_EquipInfo'>;
