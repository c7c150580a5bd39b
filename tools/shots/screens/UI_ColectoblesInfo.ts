/*
 * Adds levels to collectible 8 and 40 of item 3008, then passes that collectible's table row.
 */
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { Sample } from '../../shot/screens';

export default (() => {
  PlayerDataMgr.AddCollectiblesLevel(8, 3);
  PlayerDataMgr.AddPropById(3008, 40);
  return [{ collectiblesData: Excel.collectibles(8)! }];
}) satisfies Sample<'UI_ColectoblesInfo'>;
