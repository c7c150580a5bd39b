import { instantiate, type Component, type ComponentType, type Node } from '@/engine';

/** Reuses clones of a hidden template. Idle clones stay attached, so they are destroyed with their mode. */
export class Recycler<T extends Component> {
  private readonly idle: T[] = [];

  constructor(
    private readonly template: Node,
    private readonly type: ComponentType<T>,
  ) {}

  take(parent: Node, siblingIndex?: number): T {
    const clone = this.idle.pop() ?? instantiate(this.template).getComponent(this.type)!;
    parent.addChild(clone.node, siblingIndex).active = true;
    return clone;
  }

  readonly put = (clone: T): void => {
    clone.node.active = false;
    this.idle.push(clone);
  };
}
