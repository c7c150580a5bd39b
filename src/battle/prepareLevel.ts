import { Prefab, SkeletonData, type AssetType } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { fetchImages } from '@/core/Downloads';
import { ResLoader } from '@/core/ResLoader';
import { skinPathsOf } from './chains/skins';
import { Logic_Game } from './Logic_Game';
import { sceneryOf } from './scenery';

/**
 * Fetches the paths, scenery and chains of the level that `Logic_Game` is set up for. Resolves to false if a download
 * failed.
 */
export async function prepareLevel(): Promise<boolean> {
  const level = Logic_Game.getLevelData(Logic_Game.levelId);
  if (!level) return false;
  const [paths, ...images] = await Promise.all([
    Logic_Game.getLevelPathData(),
    ...sceneryOf(level, Logic_Game.levelNanDu).map((path) => fetchPart(path, Prefab)),
    ...skinPathsOf(level).map((path) => fetchPart(path, SkeletonData)),
  ]);
  return paths !== null && images.every(Boolean);
}

/** A part that doesn't exist is left out of the battle. */
async function fetchPart(path: string, type: AssetType<Prefab | SkeletonData>): Promise<boolean> {
  const part = await ResLoader.loadRes(BundleNames.Game, path, type);
  return part === null || fetchImages(part);
}
