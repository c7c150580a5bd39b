/* Small operations on nodes and skeletons that every side game needs. */
import { Size, stopTweens, tween, type Node, type Skeleton } from '@/engine';

export const sizeOf = (node: Node): Size => node.getComponent(Size)!;

/** Starts an animation unless it is the current one. */
export function playAnimation(skeleton: Skeleton, name: string, loop = false): void {
  if (skeleton.animation !== name) skeleton.setAnimation(name, loop);
}

/** Plays an animation from its start, then calls `then`. Another animation that interrupts it cancels the call. */
export function playThen(skeleton: Skeleton, name: string, then: () => void): void {
  skeleton.setAnimation(name, false);
  skeleton.onComplete = (finished) => {
    skeleton.onComplete = null;
    if (finished === name) then();
  };
}

/** Plays an animation once, then loops another. */
export function playThenLoop(skeleton: Skeleton, name: string, loop: string): void {
  playThen(skeleton, name, () => skeleton.setAnimation(loop, true));
}

/** Shows an effect skeleton for one pass of "animation". */
export function playOnce(effect: Skeleton, then?: () => void): void {
  effect.node.active = true;
  playThen(effect, 'animation', () => {
    effect.node.active = false;
    then?.();
  });
}

/** Flashes a skeleton white. After pooling, set its `flash` back to 0: the fade may have been cut short. */
export function flashWhite(skeleton: Skeleton, seconds = 0.1, strength = 0.75): void {
  stopTweens(skeleton);
  skeleton.flash = strength;
  tween(skeleton).to(seconds, { flash: 0 }).start();
}

/** Puts a crowd figure's loops out of step with its neighbours'. It draws no random number. */
export function stagger(skeleton: Skeleton): void {
  skeleton.behind = (skeleton.node.id * 0.137) % 2;
}
