import type { Skeleton } from '@/engine';
import { getLocalAniStr } from '@/core/LocalizationManager';

/** A banner falls in, in the player's language, and then stays alive with `idle`. */
export function playBanner(banner: Skeleton, idle: string): void {
  banner.node.active = true;
  banner.setAnimation(`off${getLocalAniStr()}`, false);
  banner.onComplete = () => {
    banner.onComplete = null;
    banner.setAnimation(`${idle}${getLocalAniStr()}`, true);
  };
}
