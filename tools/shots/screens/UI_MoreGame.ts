import { builtPrefabs, sideGameById } from '@/liveops/hub/sideGames';
import { Excel } from '@/excel';
import { prepareSave } from '../../prepareSave';
import type { Sample } from '../../shot/screens';

/** Shows every game of the table, built or not. A new player is put at the chapter where half of them are open. */
export default (({ player }) => {
  if (player === 'new') prepareSave({ chapter: 6 });
  for (const id of Excel.moreGameConfig_all.keys()) {
    const { bundle, prefab } = sideGameById(id)!;
    builtPrefabs.add(`${bundle}/${prefab}`);
  }
  return [];
}) satisfies Sample<'UI_MoreGame'>;
