import type { Skeleton } from '@/engine';
import { I18nAnimation } from '@/core/I18nAnimation';

/** Plays a banner's entrance in the current language, then loops `idle`. */
export function playBanner(banner: Skeleton, idle: string): void {
  banner.node.active = true;
  I18nAnimation.play(banner, 'off', false);
  banner.onComplete = () => {
    banner.onComplete = null;
    I18nAnimation.play(banner, idle, true);
  };
}
