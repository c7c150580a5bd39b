import { instantiate, openScene, Prefab, type Bundle } from '@/engine';
import { Downloads } from '@/core/Downloads';
import '@/core/EngineMgr';
import { RetryPrompt } from '@/ui/RetryPrompt';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { installProfile } from './profiles';

/**
 * Opens the one scene of the game, out of the built-in bundle. False where not even the loading screen can be had:
 * then the game has no means to tell the player.
 */
export async function launch(resources: Bundle | null): Promise<boolean> {
  const { UI_Dialog, UI_Entry } = UIConfig_Entry;
  if (!(await installProfile())) return false;
  const loaded = await resources?.preload(['launch', UI_Dialog.prefab, UI_Entry.prefab], { type: Prefab });
  if (!loaded) return false;
  const [scene, dialog] = loaded as Prefab[];
  openScene(instantiate(scene));
  Downloads.usePrompt(new RetryPrompt(dialog));
  return true;
}
