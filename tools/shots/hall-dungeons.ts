/* The dungeon tab. */
import { ModuleIndexs } from '@/hall/Const_Module';
import { UIManager } from '@/ui/UIManager';
import { patiently, screenShot } from '../shot/screens';
import type { Shot } from '../shot/shot';

export default (async (setting) => {
  await screenShot('UI_Hall')(setting);
  const hall = UIManager.getViewByName('home', 'UI_Hall')!;
  await patiently(() => false, setting.skip, hall.ShowViewByType(ModuleIndexs.Collectibles));
  await setting.skip(1);
}) satisfies Shot;
