/* The battle pauses as soon as a popup is requested, so popup textures are prefetched during the fight. */
import { fetchPicture, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { fetchImages } from '@/core/Downloads';
import { ResLoader } from '@/core/ResLoader';
import { Excel } from '@/excel';
import { UIConfig_Game } from '@/ui/UIConfig_Game';
import { Logic_BuffControl } from '../../Logic_BuffControl';
import { Logic_Game } from '../../Logic_Game';
import { weaponFace, wordFace, type Face } from './faces';

export function preparePopups(...keys: (keyof typeof UIConfig_Game)[]): void {
  const paths = keys.map((key) => UIConfig_Game[key].prefab);
  void ResLoader.preload(BundleNames.Game, paths, { type: Prefab });
}

/** A weapon's perk icons share one atlas page, so fetching one icon fetches them all. */
export function preparePerkIcons(weaponId: number): void {
  const word = Logic_BuffControl.getMyAllWords(weaponId).at(0);
  if (word) void keepIcon(wordFace(word));
}

/** The icons of all weapons share one atlas page too. */
export function prepareWeaponIcons(): void {
  const [weapon] = Excel.dragonskill_all.values();
  void keepIcon(weaponFace(weapon));
}

/** The battle keeps a reference, because an atlas page that nothing draws would be unloaded between two chests. */
async function keepIcon({ icon }: Face): Promise<void> {
  const battle = Logic_Game.renderView;
  const picture = await fetchPicture(icon);
  if (!picture) return;
  battle?.autoReleaseRes(picture);
  await fetchImages(picture);
}
