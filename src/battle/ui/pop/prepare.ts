/* The battle pauses as soon as a popup is requested, so popup textures are prefetched during the fight. */
import { fetchPicture, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { fetchImages } from '@/core/Downloads';
import { ResLoader } from '@/core/ResLoader';
import { UIConfig_Game } from '@/ui/UIConfig_Game';
import { Logic_BuffControl } from '../../Logic_BuffControl';
import { wordFace } from './faces';

export function preparePopups(...keys: (keyof typeof UIConfig_Game)[]): void {
  const paths = keys.map((key) => UIConfig_Game[key].prefab);
  void ResLoader.preload(BundleNames.Game, paths, { type: Prefab });
}

/** A weapon's perk icons share one atlas page, so fetching one icon fetches them all. */
export async function preparePerkPictures(weaponId: number): Promise<void> {
  const word = Logic_BuffControl.getMyAllWords(weaponId).at(0);
  const picture = word && (await fetchPicture(wordFace(word).icon));
  if (picture) await fetchImages(picture);
}
