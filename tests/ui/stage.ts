import {
  addBundles,
  has,
  node,
  openScene,
  Prefab,
  prefab,
  instantiate,
  step,
  Text,
  type Node,
  type BundleParts,
  type ComponentClass,
  type NodeSpec,
} from '@/engine';
import { UIScene } from '@/ui/UIScene';
import { UIView } from '@/ui/UIView';

class Stage extends UIScene {
  override _show(): void {}
}

/** A scene with the layers of the game, and nothing else. */
export function openStage(): void {
  openScene(instantiate(prefab('Canvas', {}, has(Stage))));
}

/** A bundle of toys: prefabs by their paths. */
export function toyBundle(name: string, prefabs: Record<string, Prefab>): void {
  const modules = Object.fromEntries(
    Object.entries(prefabs).map(([path, one]) => [`./${path}.ts`, { default: one }]),
  );
  const parts: BundleParts = { modules, lists: {}, files: {} };
  addBundles({ [`/bundles/${name}/index.ts`]: () => Promise.resolve(parts) });
}

/** What the screens of a test have done, in its order. */
export const diary: string[] = [];

/** A screen that keeps the diary. */
export class Toy extends UIView {
  override _show(...args: unknown[]): void {
    diary.push(`${this.uiName} shows ${args.join(' ')}`.trim());
  }
  override onResume(...args: unknown[]): void {
    diary.push(`${this.uiName} resumes ${args.join(' ')}`.trim());
  }
  override onClose(): void {
    diary.push(`${this.uiName} closes`);
  }
}

export const toy = (view: ComponentClass<UIView> = Toy, props: object = {}, ...inside: NodeSpec[]): Prefab =>
  prefab('toy', { w: 750, h: 1334 }, has(view, props), node('root', {}, ...inside));

export async function steps(count: number): Promise<void> {
  for (let i = 0; i < count; i++) await step();
}

/** What can be read in a part of the scene, in its order. */
export const texts = (node: Node): string[] =>
  node
    .getComponentsInChildren(Text)
    .filter((text) => text.node.activeInTree && text.string)
    .map((text) => text.string);
