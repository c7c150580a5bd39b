import { ResKeeper } from '@/core/ResKeeper';

/** A row of a `ScrollList`. It is filled again and again, each time with another element. */
export abstract class ScrollListItem<T = unknown> extends ResKeeper {
  abstract onItemRender(data: T): void;
}
