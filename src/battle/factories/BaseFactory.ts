import { Node, Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResLoader } from '@/core/ResLoader';
import { SingletonMgr } from '@/core/SingletonMgr';

/** Nodes that wait in a prepared pool. It grows by itself when more are needed. */
const READY = 10;

/**
 * Hands out the pooled nodes of one folder of prefabs. A pool bears the name of its prefab, which is also the
 * name of the prefab's root: a node finds its way back by its own name.
 */
export abstract class BaseFactory extends SingletonMgr {
  /** Where the prefabs lie in the bundle "game". */
  protected abstract readonly folder: string;
  /** The pools this factory has made. */
  private readonly _prefab = new Set<string>();
  private readonly arriving = new Map<string, Promise<void>>();

  /** Makes the pool of that name, once for all who ask meanwhile; a prefab that can't be had makes none. */
  registerMosterPool(name: string): Promise<void> {
    let making = this.arriving.get(name);
    if (!making) {
      making = this.register(name).finally(() => this.arriving.delete(name));
      this.arriving.set(name, making);
    }
    return making;
  }

  /** Fetches a prefab with its pictures and fills its pool, so that nobody waits for it in a fight. */
  async prepare(name: string): Promise<void> {
    await Promise.all([
      // Of what can't be had, the making of the pool tells.
      ResLoader.preload(BundleNames.Game, this.folder + name, { type: Prefab, failed: () => {} }),
      NodePoolMgr.has(name) ? null : this.registerMosterPool(name),
    ]);
    NodePoolMgr.fill(name, READY);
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
