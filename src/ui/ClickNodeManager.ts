import { Prefab, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResLoader } from '@/core/ResLoader';
import { SingletonMgr } from '@/core/SingletonMgr';

/** The pool of tap sparkles, created on first use. */
class ClickNodes extends SingletonMgr {
  readonly prefabName = 'clickEffectNode';

  /** Resolves to null if the effect failed to load. The next touch tries again. */
  async GetEffectNode(): Promise<Node | null> {
    if (!this.hasPool) await this.registerMosterPool();
    return this.hasPool ? NodePoolMgr.get(this.prefabName) : null;
  }

  async registerMosterPool(): Promise<void> {
    const prefab = await ResLoader.loadRes(BundleNames.Resouce, `common/${this.prefabName}`, Prefab);
    if (prefab && !this.hasPool) NodePoolMgr.register(this.prefabName, prefab, 1);
  }

  /** A node that outlives its pool is destroyed. */
  putNode(nodes: Node | readonly Node[]): void {
    if (this.hasPool) NodePoolMgr.put(this.prefabName, nodes);
    else for (const node of [nodes].flat()) node.destroy();
  }

  clear(): void {
    if (this.hasPool) NodePoolMgr.clear(this.prefabName);
  }

  private get hasPool(): boolean {
    return NodePoolMgr.has(this.prefabName);
  }
}

export const ClickNodeManager = ClickNodes.getInstance();
