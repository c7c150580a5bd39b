import { JsonAsset, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';

/** The ways of a level's chains, by the number of their file; null when they can't be had. */
export async function loadPaths(file: number): Promise<Point[][] | null> {
  const asset = await ResLoader.loadRes(BundleNames.Game, `pathConfig/level${file}`, JsonAsset);
  return asset && pathsIn(asset.json);
}

/** One path for each chain, in the order of their numbers. A chain can't walk on anything but real points. */
export function pathsIn(json: unknown): Point[][] | null {
  if (typeof json !== 'object' || json === null) return null;
  const paths = Object.entries(json)
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, path]) => path as unknown);
  return paths.length > 0 && paths.every(isPath) ? paths : null;
}

const isPath = (path: unknown): path is Point[] =>
  Array.isArray(path) &&
  path.length >= 2 &&
  path.every((one) => Number.isFinite(one?.x) && Number.isFinite(one?.y));
