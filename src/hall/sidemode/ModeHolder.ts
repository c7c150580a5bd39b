import { instantiate, loadedBundle, Prefab, releaseHiddenImages, type Node } from '@/engine';
import { Downloads } from '@/core/Downloads';
import type { ResKeeper } from '@/core/ResKeeper';
import { LoadingMgr } from '@/ui/LoadingMgr';

/** A side mode or side game: one prefab that starts itself when it is attached. */
export interface HostedMode {
  readonly bundle: string;
  readonly prefab: string;
}

/** Runs one side mode at a time inside a screen. Both the dungeon host and the side-game hub use it. */
export class ModeHolder {
  private mode?: HostedMode;
  private modeNode?: Node;

  constructor(
    private readonly keeper: ResKeeper,
    private readonly parent: Node,
  ) {}

  /**
   * Replaces the running mode and lowers the loading overlay. The old mode is destroyed first, because its destroy
   * hooks reset state that the new one shares. Resolves to false if the load fails or the screen closes meanwhile.
   */
  async start(mode: HostedMode): Promise<boolean> {
    this.modeNode?.destroy();
    this.mode = mode;
    releaseHiddenImages();
    // A player who is offline must be able to give up and return to the hall.
    const options = { canCancel: true };
    const load = () => this.keeper._loadRes(mode.bundle, mode.prefab, Prefab);
    const prefab = await Downloads.load(load, options);
    const isLoaded = prefab && (await Downloads.requireImages(prefab, options));
    if (!isLoaded || !this.keeper.isValid) return false;
    // Lower the overlay first: the mode's own hooks may raise it again.
    LoadingMgr.hide(false);
    this.modeNode = this.parent.addChild(instantiate(prefab));
    return true;
  }

  /** Destroys the mode and frees its bundle's assets. */
  end(): void {
    this.modeNode?.destroy();
    if (this.mode) loadedBundle(this.mode.bundle)?.release();
  }
}
