/* Helpers for the hall's short lists. Long lists use `ScrollList`. */
import { Animation, instantiate, stopTweens, tween, type Node, type Prefab } from '@/engine';
import { ConstName } from '@/core/Const_Common';
import { opacityOf } from '@/ui/opacityOf';

const POP_IN = { delay: 0.1, stagger: 0.025, speed: 2 };

/** Seconds after which the first row of `popInRows` has its full size. */
export const FIRST_ROW_IN = 0.3;

/** Shows one child of `holder` per item. Children are reused by position, and surplus ones are hidden. */
export function fillRows<T>(
  holder: Node,
  source: Prefab | Node,
  items: readonly T[],
  fill: (row: Node, item: T, index: number) => void,
): void {
  items.forEach((item, index) => {
    const row = holder.children[index] ?? instantiate(source);
    fill(row, item, index);
    row.active = true;
    if (!row.parent) holder.addChild(row);
  });
  for (const row of holder.children.slice(items.length)) row.active = false;
}

/** Pops the visible rows in one after another. Each needs an `Animation` with the clip "common_in". */
export function popInRows(rows: readonly Node[]): void {
  rows
    .filter(({ active }) => active)
    .forEach((row, index) => {
      const animation = row.getComponent(Animation)!;
      animation.stop();
      stopTweens(row);
      row.scale = 0;
      // A transparent row is not drawn, so the rows' labels are rasterised over several frames instead of in one.
      opacityOf(row, 0);
      tween(row)
        .delay(POP_IN.delay + POP_IN.stagger * index)
        .call(() => animation.play(ConstName.common_in, POP_IN.speed))
        .start();
    });
}
