/* Everything that a new player's first battle doesn't wait for. Side games are entered through the hall. */
import { Text } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { getLocal, initLocal, loadTexts } from '@/core/LocalizationManager';
import { ResLoader } from '@/core/ResLoader';
import { ExcelLoader, PACKS, tablesIn } from '@/excel';
import { UIConfig_Home } from '@/ui/UIConfig_Home';

let loading: Promise<boolean> | null = null;

/** Loads the side games' tables and the remaining texts once. After a failure the next call tries again. */
export function loadHallData(): Promise<boolean> {
  return (loading ??= download().then((isLoaded) => {
    if (!isLoaded) loading = null;
    return isLoaded;
  }));
}

async function download(): Promise<boolean> {
  const [failedTables, hasTexts] = await Promise.all([
    ExcelLoader.loadAll(tablesIn(PACKS.sideGames)),
    loadTexts('hall'),
  ]);
  // A language switch that is still downloading applies its texts itself.
  if (hasTexts && getLocal() === Text.language) initLocal();
  return failedTables.length === 0 && hasTexts;
}

/** The hall and the page on which it opens. */
export const HALL_PREFABS = [UIConfig_Home.UI_Hall.prefab, 'module/Module_Fighting'];

/** Failures are ignored here: opening the hall loads the same files again and reports them. */
export function prefetchHall(): void {
  void loadHallData();
  void ResLoader.preload(BundleNames.Home, HALL_PREFABS, { failed: () => {} });
}
