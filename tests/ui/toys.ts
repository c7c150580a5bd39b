import {
  addBundles,
  has,
  node,
  Prefab,
  prefab,
  type BundleParts,
  type ComponentClass,
  type NodeSpec,
} from '@/engine';
import { UIView } from '@/ui/UIView';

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
