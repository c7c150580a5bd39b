import { instantiate, Prefab, type Asset, type Node } from '@/engine';
import { LogMgr } from './LogMgr';
import { ResKeeper } from './ResKeeper';

/** Ties assets and prefabs to the keepers of the nodes that use them. */
export const ResUtil = {
  /** Returns the node's own keeper, creating it if `create` is set; otherwise the nearest ancestor's. */
  getResKeeper(node: Node | null, create = false): ResKeeper | null {
    for (let at = node; at; at = at.parent) {
      const keeper = at.getComponent(ResKeeper);
      if (keeper) return keeper;
      if (create) return at.addComponent(ResKeeper);
    }
    return null;
  },

  assignWith<T extends Asset>(asset: T | null, node: Node | null, create = false): T | null {
    const keeper = asset && ResUtil.getResKeeper(node, create);
    if (!keeper) {
      LogMgr.error(`AssignWith ${asset?.name} to ${node?.name} faile`);
      return null;
    }
    keeper.autoReleaseRes(asset);
    return asset;
  },

  /** Instantiates a node that holds a reference to its prefab. */
  instantiate(source: Prefab | Node): Node {
    const node = instantiate(source);
    if (node.prefab instanceof Prefab) ResUtil.getResKeeper(node, true)!.autoReleaseRes(node.prefab);
    else LogMgr.warn(`instantiate ${source.name}, autoRelease failed, not found asset`);
    return node;
  },

  /** Detaches the node. With `destroyKeepers`, first destroys everything in it that owns assets. */
  removeFromParent(node: Node, destroyKeepers = false): void {
    if (destroyKeepers) destroyKeeperNodes(node);
    node.removeFromParent();
  },

  removeAllChildren(node: Node, destroyKeepers = false): void {
    if (destroyKeepers) destroyKeeperNodes(node);
    node.removeAllChildren();
  },
};

function destroyKeeperNodes(node: Node): void {
  for (const keeper of node.getComponentsInChildren(ResKeeper)) keeper.node.destroy();
}
