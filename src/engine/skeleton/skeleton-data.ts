import { Asset } from '../asset';
import { findPicture } from '../library';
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

  /** Its pictures, ahead of the first time it is seen. */
  override async fetch(): Promise<void> {
    const paths = this.rig.parts.flatMap(({ picture, edge }) => [picture, edge?.picture ?? picture]);
    await Promise.all([...new Set(paths)].map((path) => findPicture(path)?.fetch()));
  }

  get rig(): Rig {
    return (this.read ??= new Rig(this.figure(), this.shelf));
  }
}
