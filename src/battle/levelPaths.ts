import { clock, JsonAsset, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GameConfig } from '@/core/GameConfig';
import { ResLoader } from '@/core/ResLoader';
import { Logic_Math } from './Logic_Math';

/** Milliseconds for a server to answer: the player is waiting. */
const PATIENCE = 8000;

/**
 * The ways of a level's chains, by the number of their file; null when they can't be had. A file that the game did
 * not bring along may lie among the remote resources.
 */
export async function loadPaths(file: number): Promise<Point[][] | null> {
  const path = `pathConfig/level${file}`;
  const asset = (await ResLoader.loadRes(BundleNames.Game, path, JsonAsset)) ?? (await loadRemotely(path));
  return asset instanceof JsonAsset ? pathsIn(asset.json) : null;
}

/** The time in the address gets past caches. */
async function loadRemotely(path: string) {
  const base = GameConfig.appConfig?.RemoteUrl;
  if (!base) return null;
  return ResLoader.loadRemote(`${base}map/${path}.json?${clock.now()}`, { ext: '.json', timeout: PATIENCE });
}

/** One path for each chain, in the order of their numbers. A chain needs real points, and room for a step. */
export function pathsIn(json: unknown): Point[][] | null {
  if (typeof json !== 'object' || json === null) return null;
  const paths = Object.entries(json)
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([, path]) => path as unknown);
  return paths.length > 0 && paths.every(isPath) ? paths : null;
}

const isPath = (path: unknown): path is Point[] =>
  Array.isArray(path) &&
  path.every((one) => Number.isFinite(one?.x) && Number.isFinite(one?.y)) &&
  Logic_Math.MathPath(path).points.length >= 2;
