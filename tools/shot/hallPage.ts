import type { ModuleIndexs } from '@/hall/Const_Module';
import { UIManager } from '@/ui/UIManager';
import { runUntil, prepareScreen } from './screens';
import type { Setting } from './shot';

/** Opens the hall on a tab, or on a page that has no tab. `prepare` changes the save first. */
export async function openHallPage(
  setting: Setting,
  page: ModuleIndexs | string,
  prepare?: () => void,
): Promise<void> {
  const open = await prepareScreen('UI_Hall', setting);
  prepare?.();
  await open();
  const hall = UIManager.getViewByName('home', 'UI_Hall')!;
  const showing = typeof page === 'string' ? hall.showPageWithoutTab(page) : hall.ShowViewByType(page, true);
  await runUntil(() => false, setting.skip, showing);
  await setting.skip(1.2);
}
