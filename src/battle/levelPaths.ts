import { clock, JsonAsset, type Point } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { GameConfig } from '@/core/GameConfig';
import { ResLoader } from '@/core/ResLoader';
import { Logic_Math } from './Logic_Math';

/** Kept short, because the player is waiting. */
const REMOTE_TIMEOUT_MS = 8000;

/** A path file's location in the bundle "game". */
export const pathFile = (file: number): string => `pathConfig/level${file}`;

/**
 * Loads the paths of a level's chains by file number; null on failure. A file that isn't bundled may be on
 * the resource server.
 */
export async function loadPaths(file: number): Promise<Point[][] | null> {
  const path = pathFile(file);
  const asset = (await ResLoader.loadRes(BundleNames.Game, path, JsonAsset)) ?? (await loadRemotely(path));
  return asset instanceof JsonAsset ? pathsIn(asset.json) : null;
}

/** The timestamp in the URL bypasses caches. */
async function loadRemotely(path: string) {
  const base = GameConfig.appConfig?.RemoteUrl;
  if (!base) return null;
  return ResLoader.loadRemote(`${base}map/${path}.json?${clock.now()}`, {
    ext: '.json',
    timeout: REMOTE_TIMEOUT_MS,
  });
}

/** Validates a path file. Each chain needs finite points and room for at least one step. */
function pathsIn(json: unknown): Point[][] | null {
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
