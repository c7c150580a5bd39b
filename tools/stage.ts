import { has, instantiate, openScene, prefab, type ComponentSpec, type NodeSpec } from '@/engine';
import { UIScene } from '@/ui/UIScene';

class Stage extends UIScene {
  override _show(): void {}
}

/** A scene with the layers of the game, in which nothing starts by itself. `behind` lies below all screens. */
export function openStage(...behind: (ComponentSpec | NodeSpec)[]): void {
  openScene(instantiate(prefab('Canvas', {}, has(Stage), ...behind)));
}
