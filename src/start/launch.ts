import { instantiate, openScene, Prefab, type Bundle } from '@/engine';
import { CCResBundleManager } from '@/core/CCResBundleManager';
import '@/core/EngineMgr';
import { setResBundleManager } from '@/framework/base/resBundleManager';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';

/**
 * Opens the one scene of the game, out of the built-in bundle. False where not even the loading screen can be had:
 * then the game has no means to tell the player.
 */
export async function launch(resources: Bundle | null): Promise<boolean> {
  setResBundleManager(new CCResBundleManager());
  const loaded = await resources?.preload(['launch', UIConfig_Entry.UI_Entry.prefab], { type: Prefab });
  if (!loaded) return false;
  openScene(instantiate(loaded[0] as Prefab));
  return true;
}
