import { instantiate, openScene, Prefab, type Bundle } from '@/engine';
import { Downloads } from '@/core/Downloads';
import '@/core/EngineMgr';
import { RetryPrompt } from '@/ui/RetryPrompt';
import { UIConfig_Entry } from '@/ui/UIConfig_Entry';
import { installProfile } from './profiles';

/**
 * Opens the game's scene from the built-in bundle. Resolves to false if not even the loading screen could be
 * loaded; the splash screen must then report the failure.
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
