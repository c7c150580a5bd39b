import { loadedBundles, Prefab } from '@/engine';
import { GlobalClickManager } from './GlobalClickManager';
import { LAYERS, newLayer } from './layers';
import { UIView } from './UIView';

/** A scene's root: a view that `UIManager` didn't open, holding the layers for all others. */
export abstract class UIScene extends UIView<null> {
  override onLoad(): void {
    for (const name of Object.values(LAYERS)) {
      if (!this.node.getChildByName(name)) this.node.addChild(newLayer(name));
    }
    this.node.getChildByName(LAYERS.block)!.addComponent(GlobalClickManager);
    const { prefab } = this.node;
    const home = loadedBundles().find(
      (bundle) => prefab instanceof Prefab && bundle.peek(prefab.name, Prefab) === prefab,
    );
    this.init(home?.name ?? '', 'scene_root', null);
  }
}
