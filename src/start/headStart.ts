import { JsonAsset, loadBundle, type Bundle } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import type { AppConfig } from '@/core/GameConfig';

/** The code and lists that every start needs. */
export const MAIN_BUNDLES: readonly string[] = [
  BundleNames.Animation,
  BundleNames.Audio,
  BundleNames.Common,
  BundleNames.Home,
  BundleNames.Game,
];

/** The loading screen asks for the same things again, and tells of those that can't be had. */
const QUIETLY = { failed: () => {} };

/**
 * Sends for what the loading screen will ask for, while the graphics are set up and its own pictures come: asked
 * for in their turn, each would cost another way to the server and back.
 */
export async function headStart(resources: Promise<Bundle | null>): Promise<void> {
  for (const name of MAIN_BUNDLES) void loadBundle(name, QUIETLY);
  const tables = loadBundle(BundleNames.Excel, QUIETLY);
  const config = await (await resources)?.load('config/GameConfig', JsonAsset, QUIETLY.failed);
  if (config && !(config.json as AppConfig).RemoteUrl) await (await tables)?.preload('tables', QUIETLY);
}
