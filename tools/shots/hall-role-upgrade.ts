/*
 * Opens the upgrade page on a save with 900 gold, then clicks an upgrade item as a player would.
 * The save is prepared through the callback, so the gold is there before the click.
 */
import { world } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { ModuleIndexs } from '@/hall/Const_Module';
import { Item_UpLevelItem } from '@/hall/role/Item_UpLevelItem';
import { prepareSave } from '../prepareSave';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

/** The moment after a level-up, with the power banner. */
export default (async (setting) => {
  await openHallPage(setting, ModuleIndexs.UpLevel, () =>
    prepareSave({ chapter: 4, levels: [3, 0, 0], items: { [PropId.金币]: 900 } }),
  );
  world.getComponentInChildren(Item_UpLevelItem)!.onClick();
  // A longer wait would capture a later moment than the one just after the click.
  await setting.skip(0.35);
}) satisfies Shot;
