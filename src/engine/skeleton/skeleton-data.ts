import { Asset } from '../asset';
import { findPicture } from '../library';
import { Text } from '../text/text';
import type { Figure, PartShelf } from './figure';
import { Rig } from './rig';

/** Matches a language-specific lettering image, such as "ani/part/t/win_en". */
const LETTERING = /\/t\/.*_(hk|en|ja|ko)\b/;

const isForeign = (path: string): boolean => (LETTERING.exec(path)?.[1] ?? Text.language) !== Text.language;

/**
 * A skeleton as an asset. It is compiled on first use, because a bundle holds hundreds that may never be
 * shown.
 */
export class SkeletonData extends Asset {
  private read: Rig | null = null;

  constructor(
    private readonly figure: () => Figure,
    private readonly shelf: PartShelf,
  ) {
    super();
  }

  /** Fetches the skeleton's images, except for other languages' lettering. */
  override async fetch(onlyFiles = false): Promise<void> {
    const paths = this.rig.parts.flatMap(({ picture, edge }) => [picture, edge?.picture ?? picture]);
    const wanted = [...new Set(paths)].filter((path) => !isForeign(path));
    await Promise.all(wanted.map((path) => findPicture(path)?.fetch(onlyFiles)));
  }

  get rig(): Rig {
    return (this.read ??= new Rig(this.figure(), this.shelf));
  }
}
