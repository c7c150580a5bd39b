import type { Skeleton } from '@/engine';

/** Darkens the art of something that is still locked. */
export const lockTint = (isUnlocked: boolean): string => (isUnlocked ? '#FFFFFF' : '#5F5F5F');

/** Returns a skeleton to its idle loop whenever `animation` ends. */
export function idleAfter(skeleton: Skeleton, animation: string): void {
  skeleton.onComplete = (finished) => {
    if (finished === animation) skeleton.setAnimation('daiji', true);
  };
}
