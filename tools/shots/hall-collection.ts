/*
 * Opens the collection page on a save that mixes owned items with collectibles of different
 * levels.
 */
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { prepareSave } from '../prepareSave';
import { openHallPage } from '../shot/hallPage';
import type { Shot } from '../shot/shot';

/** The collection, with tiles in every state. */
export default ((setting) =>
  openHallPage(setting, 'Module_NewModule', () => {
    prepareSave({ items: { 3001: 12, 3002: 5, 3003: 3, 3008: 40 } });
    // Levels are added after `prepareSave`, on top of the save that it sets up.
    PlayerDataMgr.AddCollectiblesLevel(1, 1);
    PlayerDataMgr.AddCollectiblesLevel(5, 11);
    PlayerDataMgr.AddCollectiblesLevel(8, 3);
  })) satisfies Shot;
