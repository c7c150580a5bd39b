import { instantiate, stopTweens, tween, type Component, type ComponentType, type Node, type Prefab } from '@/engine';

/** Seconds before the first row pops in. */
const FIRST_ROW_DELAY = 0.1;

/** Shows one row per item under `parent`: reuses its children, instantiates the missing ones and hides the rest. */
export function fillRows<R extends Component, T>(
  parent: Node,
  prefab: Prefab,
  type: ComponentType<R>,
  items: readonly T[],
  fill: (row: R, item: T, index: number) => void,
): R[] {
  for (const spare of parent.children.slice(items.length)) spare.active = false;
  return items.map((item, i) => {
    const node = parent.children[i] ?? parent.addChild(instantiate(prefab));
    const row = node.getComponent(type)!;
    fill(row, item, i);
    node.active = true;
    return row;
  });
}

/** Pops the nodes in one after another, `interval` seconds apart. Returns the seconds until the last has begun. */
export function popInRows(nodes: readonly Node[], interval = 0.025): number {
  nodes.forEach((node, i) => {
    stopTweens(node);
    node.scale = 0;
    tween(node)
      .delay(FIRST_ROW_DELAY + interval * i)
      .to(0.15, { scale: 1 }, { easing: 'backOut' })
      .start();
  });
  return FIRST_ROW_DELAY + interval * nodes.length;
}
