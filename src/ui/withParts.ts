import type { Component, PartTypes } from '@/engine';
import type { Parts } from './BaseUIBindings';

/**
 * Extends a component class with fields for the prefab's nodes of the same names:
 * `class MiNiGame33 extends withParts(MiNiGameRoot, { hostNode: Node, laser: Skeleton })`.
 */
export function withParts<T extends Component, const P extends PartTypes>(
  base: abstract new () => T,
  parts: P,
): abstract new () => T & Parts<P> {
  abstract class WithParts extends (base as abstract new () => Component) {
    static readonly parts = { ...(base as { parts?: PartTypes }).parts, ...parts };
  }
  return WithParts as unknown as abstract new () => T & Parts<P>;
}
