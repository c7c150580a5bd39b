import { has, instantiate, openScene, prefab, step, type ComponentSpec, type NodeSpec } from '@/engine';
import { UIScene } from '@/ui/UIScene';

class Stage extends UIScene {
  override _show(): void {}
}

/**
 * Opens a scene with the game's layers in which nothing starts by itself. `behind` goes below all screens.
 */
export function openStage(...behind: (ComponentSpec | NodeSpec)[]): void {
  openScene(instantiate(prefab('Canvas', {}, has(Stage), ...behind)));
}

const LOAD_TIMEOUT_MS = 120_000;
/** Assets of a loaded bundle arrive within this many updates. */
const CACHED_LOAD_UPDATES = 30;

/** Runs updates until something has loaded. */
export async function stepUntil(isLoaded: () => unknown): Promise<void> {
  const began = performance.now();
  for (let updates = 0; !isLoaded(); updates++) {
    if (performance.now() - began > LOAD_TIMEOUT_MS) throw new Error(`Timed out waiting for ${isLoaded}`);
    await step();
    // A longer load is a download, which needs the machine's time.
    if (updates > CACHED_LOAD_UPDATES) await new Promise((later) => setTimeout(later, 10));
  }
}
