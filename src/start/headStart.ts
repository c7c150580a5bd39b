import { loadBundle, nextUpdate, settle, type Bundle } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { preferredLanguage } from '@/core/languages';
import { textFileOf } from '@/core/textFiles';
import { PACKS } from '@/excel';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { UIConfig_Game } from '@/ui/UIConfig_Game';
import { RemoteUrl } from '../../bundles/resources/config/GameConfig.json';
import { savedMaxLevel } from './savedMaxLevel';

/** The code and lists that every start needs. */
export const MAIN_BUNDLES: readonly string[] = [
  BundleNames.Animation,
  BundleNames.Audio,
  BundleNames.Common,
  BundleNames.Game,
];

/** The start asks for the same things again, and tells of those that can't be had. */
const QUIETLY = { failed: () => {} };

/**
 * Sends for what the start will ask for, so that it comes while the graphics are set up: asked for in their turn,
 * each would cost another way to the server and back. Answers the built-in bundle once the requests are out.
 */
export async function headStart(): Promise<Bundle | null> {
  const [resources, excel] = await Promise.all([
    loadBundle('resources'),
    loadBundle(BundleNames.Excel, QUIETLY),
  ]);
  void resources?.preload([UIConfig_Entry.UI_Entry.prefab, 'config/GameConfig'], QUIETLY);
  void fetchGame(RemoteUrl ? null : excel);
  await settle();
  return resources;
}

/** `excel` is null where the tables come from a server. */
async function fetchGame(excel: Bundle | null): Promise<void> {
  const isReturning = savedMaxLevel() > 0;
  for (const name of MAIN_BUNDLES) void loadBundle(name, QUIETLY);
  if (isReturning) void loadBundle(BundleNames.Home, QUIETLY);
  const language = preferredLanguage();
  const files = [PACKS.main, textFileOf(language, 'battle')];
  if (isReturning) files.push(PACKS.sideGames, textFileOf(language, 'hall'));
  // The battle's images come last, so that they don't compete with those of the loading screen.
  await (excel?.preload(files, QUIETLY) ?? nextUpdate());
  if (isReturning) return;
  const game = await loadBundle(BundleNames.Game, QUIETLY);
  await game?.preload(UIConfig_Game.UI_Game.prefab, QUIETLY);
}
