import type { Skeleton } from '@/engine';
import { I18nAnimation } from '@/core/I18nAnimation';

/** Shows a banner in the player's language: plays `entrance` once, then loops `idle`. */
export function playBanner(banner: Skeleton, idle: string, entrance = 'off'): void {
  banner.node.active = true;
  I18nAnimation.play(banner, entrance, false);
  banner.onComplete = () => {
    banner.onComplete = null;
    I18nAnimation.play(banner, idle, true);
  };
}
