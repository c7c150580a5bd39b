import { Prefab, stopAll, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { ResLoader } from '@/core/ResLoader';
import { ResUtil } from '@/core/ResUtil';
import { SingletonMgr } from '@/core/SingletonMgr';
import type { LittleRuleOpenData } from '@/save/Const_Hall';
import { Item_LittleRule } from './Item_LittleRule';
import { UIManager } from './UIManager';

/** Shows pooled tooltips for whatever the player has tapped. */
class LittleRules extends SingletonMgr {
  private _prefabs: Prefab | null = null;
  private readonly nodeArray: Node[] = [];
  /** Incremented by `HideAll`, which thereby cancels tooltips that are still loading. */
  private round = 0;

  async ShowOne(data: LittleRuleOpenData): Promise<void> {
    const { round } = this;
    this._prefabs ??= await ResLoader.loadRes(BundleNames.Home, 'item/item_littleRule', Prefab);
    if (!this._prefabs || round !== this.round) return;
    const node = this.nodeArray.shift() ?? ResUtil.instantiate(this._prefabs);
    node.active = true;
    UIManager.getUILoading().addChild(node);
    await node.getComponent(Item_LittleRule)!.StartSet(data, (closed) => this.HideOne(closed));
  }

  /** Call this when a screen closes, because its tooltips are in another layer. */
  HideAll(): void {
    this.round++;
    for (const { node } of UIManager.getUILoading().getComponentsInChildren(Item_LittleRule))
      this.HideOne(node);
  }

  HideOne(node: Node): void {
    if (this.nodeArray.includes(node)) return;
    stopAll(node);
    node.active = false;
    node.removeFromParent();
    this.nodeArray.push(node);
  }
}

export const LittleRuleMgr = LittleRules.getInstance();
