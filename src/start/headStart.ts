import { loadBundle, nextUpdate, settle, type Bundle } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { preferredLanguage } from '@/core/languages';
import { textFileOf } from '@/core/textFiles';
import { PACKS } from '@/excel';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { UIConfig_Game } from '@/ui/UIConfig_Game';
import { RemoteUrl } from '../../bundles/resources/config/GameConfig.json';
import { savedMaxLevel } from './savedMaxLevel';

/** The bundles that every start needs. */
export const MAIN_BUNDLES: readonly string[] = [
  BundleNames.Animation,
  BundleNames.Audio,
  BundleNames.Common,
  BundleNames.Game,
];

/** Prefetches fail silently: the start-up tasks load the same files again and report failures. */
export const IGNORE_FAILURE = { failed: () => {} };

/**
 * Prefetches the start-up files while WebGL initialises, which saves a round trip for each. Resolves to the built-
 * in bundle once the requests are sent.
 */
export async function headStart(): Promise<Bundle | null> {
  const [resources, excel] = await Promise.all([
    loadBundle('resources'),
    loadBundle(BundleNames.Excel, IGNORE_FAILURE),
  ]);
  void resources?.preload([UIConfig_Entry.UI_Entry.prefab, 'config/GameConfig'], IGNORE_FAILURE);
  void prefetchGame(RemoteUrl ? null : excel);
  await settle();
  return resources;
}

/** `excel` is null where the tables come from a server. */
async function prefetchGame(excel: Bundle | null): Promise<void> {
  const isReturning = savedMaxLevel() > 0;
  for (const name of MAIN_BUNDLES) void loadBundle(name, IGNORE_FAILURE);
  if (isReturning) void loadBundle(BundleNames.Home, IGNORE_FAILURE);
  const language = preferredLanguage();
  const files = [PACKS.main, textFileOf(language, 'battle')];
  if (isReturning) files.push(PACKS.sideGames, textFileOf(language, 'hall'));
  // The battle's images come last, so that they don't compete with those of the loading screen.
  await (excel?.preload(files, IGNORE_FAILURE) ?? nextUpdate());
  if (isReturning) return;
  const game = await loadBundle(BundleNames.Game, IGNORE_FAILURE);
  await game?.preload(UIConfig_Game.UI_Game.prefab, IGNORE_FAILURE);
}
