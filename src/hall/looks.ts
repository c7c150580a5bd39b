import { Sprite, type Button, type Skeleton } from '@/engine';

/** Darkens the art of something that is still locked. */
export const lockTint = (isUnlocked: boolean): string => (isUnlocked ? '#FFFFFF' : '#5F5F5F');

/** Returns a skeleton to its idle loop whenever `animation` ends. */
export function idleAfter(skeleton: Skeleton, animation: string): void {
  skeleton.onComplete = (finished) => {
    if (finished === animation) skeleton.setAnimation('daiji', true);
  };
}

/** Takes the colour out of a button that has nothing to offer now. A tap on it can still say why. */
export function greyOut(button: Button, isGrey: boolean): void {
  for (const sprite of button.node.getComponentsInChildren(Sprite)) sprite.grey = isGrey;
}
