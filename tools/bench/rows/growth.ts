/*
 * Hands `listRow` two tabs of the hall, by module index, and two popups, by catalogue key.
 */
import { ModuleIndexs } from '@/hall/Const_Module';
import { listRow } from '../lists/listRow';

export default listRow('the role tab, the warehouse and the level rewards', {
  'role tab': { tab: ModuleIndexs.UpLevel },
  'reward preview': { screen: 'UI_RewardPreview' },
  warehouse: { tab: ModuleIndexs.WareHouse },
  'weapon details': { screen: 'UI_EquipInfo' },
});
