import { ResKeeper } from '@/core/ResKeeper';

/** A row of a `ScrollList`. It is reused for different elements. */
export abstract class ScrollListItem<T = unknown> extends ResKeeper {
  abstract onItemRender(data: T): void;
}
