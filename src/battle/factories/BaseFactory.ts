import { Node, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResLoader } from '@/core/ResLoader';
import { SingletonMgr } from '@/core/SingletonMgr';

/** The number of nodes in a prepared pool. It grows on demand. */
const READY = 10;

/**
 * Provides pooled nodes for one folder of prefabs. Each pool is named after its prefab and that prefab's
 * root, so a node is returned by its own name.
 */
export abstract class BaseFactory extends SingletonMgr {
  /** The prefabs' folder in the bundle "game". */
  protected abstract readonly folder: string;
  /** The pools that this factory has created. */
  private readonly _prefab = new Set<string>();
  private readonly pending = new Map<string, Promise<void>>();

  /**
   * Creates the pool of that name. Concurrent calls share one load. If the prefab fails to load, no pool is
   * created.
   */
  registerMosterPool(name: string): Promise<void> {
    let making = this.pending.get(name);
    if (!making) {
      making = this.register(name).finally(() => this.pending.delete(name));
      this.pending.set(name, making);
    }
    return making;
  }

  /**
   * Fetches a prefab with its images and fills its pool, so that nothing has to load during the fight. With `onlyFiles`,
   * the images take no memory until `fetchImages` is called.
   */
  async prepare(name: string, { onlyFiles = false } = {}): Promise<void> {
    await Promise.all([
      this.fetchImages(name, onlyFiles),
      NodePoolMgr.has(name) ? null : this.registerMosterPool(name),
    ]);
    NodePoolMgr.fill(name, READY);
  }

  async fetchImages(name: string, onlyFiles = false): Promise<void> {
    // Creating the pool reports a failed load.
    const options = { type: Prefab, onlyFiles, failed: () => {} };
    await ResLoader.preload(BundleNames.Game, this.folder + name, options);
  }

  putNode(nodes: Node | readonly Node[]): void {
    if (nodes instanceof Node) NodePoolMgr.put(nodes.name, nodes);
    else for (const node of nodes) this.putNode(node);
  }

  /** Destroys the idle nodes and forgets the pools. */
  clear(): void {
    for (const name of this._prefab) if (NodePoolMgr.has(name)) NodePoolMgr.clear(name);
    this._prefab.clear();
  }

  /** A node of that name, or null when there is no such prefab. */
  protected async take(name: string): Promise<Node | null> {
    if (!NodePoolMgr.has(name)) await this.registerMosterPool(name);
    return NodePoolMgr.get(name);
  }

  private async register(name: string): Promise<void> {
    const prefab = await ResLoader.loadRes(BundleNames.Game, this.folder + name, Prefab);
    if (!prefab || NodePoolMgr.has(name)) return;
    NodePoolMgr.register(name, prefab, 1);
    this._prefab.add(name);
  }
}
