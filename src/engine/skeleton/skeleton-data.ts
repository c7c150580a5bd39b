import { Asset } from '../asset';
import type { Figure, PartShelf } from './figure';
import { Rig } from './rig';

/** A figure as an asset. It is read when it is first shown: a bundle brings hundreds that nobody meets. */
export class SkeletonData extends Asset {
  private read: Rig | null = null;

  constructor(
    private readonly figure: () => Figure,
    private readonly shelf: PartShelf,
  ) {
    super();
  }

  get rig(): Rig {
    return (this.read ??= new Rig(this.figure(), this.shelf));
  }
}
