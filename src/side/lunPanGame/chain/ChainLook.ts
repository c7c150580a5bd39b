import { Component, type SkeletonData } from '@/engine';

/** One skin of a chain. A chain's node carries one of these per skin or evolution stage. */
export class ChainLook extends Component {
  /** Set by the prefab. */
  head!: SkeletonData;
  body!: SkeletonData;
  /** For every second segment. */
  darkBody!: SkeletonData;
  burst!: SkeletonData;
  /** Only for the card modes' grub. */
  tail?: SkeletonData;
}
