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

/** Registers a test bundle with the given prefabs by path. */
export function toyBundle(name: string, prefabs: Record<string, Prefab>): void {
  const modules = Object.fromEntries(
    Object.entries(prefabs).map(([path, one]) => [`./${path}.ts`, { default: one }]),
  );
  const parts: BundleParts = { modules, lists: {}, files: {} };
  addBundles({ [`/bundles/${name}/index.ts`]: () => Promise.resolve(parts) });
}

/** The lifecycle calls of the test's screens, in order. */
export const calls: string[] = [];

/** A screen that records its lifecycle calls in `calls`. */
export class Toy extends UIView {
  override _show(...args: unknown[]): void {
    calls.push(`${this.uiName} shows ${args.join(' ')}`.trim());
  }
  override onResume(...args: unknown[]): void {
    calls.push(`${this.uiName} resumes ${args.join(' ')}`.trim());
  }
  override onClose(): void {
    calls.push(`${this.uiName} closes`);
  }
}

export const toy = (view: ComponentClass<UIView> = Toy, props: object = {}, ...inside: NodeSpec[]): Prefab =>
  prefab('toy', { w: 750, h: 1334 }, has(view, props), node('root', {}, ...inside));
