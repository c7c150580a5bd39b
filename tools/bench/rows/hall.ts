/*
 * Hands `listRow` one tab of the hall, by module index, and six popups, by catalogue key, each
 * under a readable label.
 */
import { ModuleIndexs } from '@/hall/Const_Module';
import { listRow } from '../lists/listRow';

export default listRow("the dungeon tab and the hall's popups", {
  'dungeon tab': { tab: ModuleIndexs.Collectibles },
  'dungeon entry': { screen: 'UI_ModulePop' },
  'reward popup': { screen: 'UI_GetItems' },
  'unlock popup': { screen: 'UI_UnLockView' },
  settings: { screen: 'UI_Setting' },
  'difficulty picker': { screen: 'UI_DifficultyChange' },
  'idle chests': { screen: 'UI_BoxInfo' },
});
