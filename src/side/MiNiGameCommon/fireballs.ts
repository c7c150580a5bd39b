/* A barrage of fireballs. The game pools the prefabs "fire" and "huoqiubaozha", a `Blast`. */
import { tween, type Node } from '@/engine';
import { Blast } from './Blast';
import type { MiNiGameMgr } from './MiNiGameMgr';

const MAX_FIREBALLS = 5;
const INTERVAL = 0.1;
const FALL = { x: 250, y: 500, seconds: 0.5 };
/** A fireball's scale exceeds its target's by this much. */
const EXTRA_SCALE = 0.2;

/** Calls `drop` in quick succession: once for each of up to three targets, and five times for a larger group. */
export function scheduleBarrage(mgr: MiNiGameMgr, targetCount: number, drop: () => void): void {
  const count = targetCount >= MAX_FIREBALLS - 1 ? MAX_FIREBALLS : targetCount;
  // A callback of its own lets barrages overlap.
  if (count > 0) mgr.Instance.schedule(() => drop(), INTERVAL, count - 1);
}

export interface Fireball {
  readonly layer: Node;
  /** The layer that holds the target. A target that has been pooled since it was chosen has no parent. */
  readonly targetLayer: Node;
  readonly target: Node;
  readonly damage: number;
  /** The fireball explodes this far below the target's centre. */
  readonly overshoot?: number;
}

/** Drops a fireball from the upper right onto the place where the target stands. */
export function dropFireball(
  mgr: MiNiGameMgr,
  { layer, targetLayer, target, damage, overshoot = 0 }: Fireball,
): void {
  const { x, y } = layer.convertFrom(targetLayer, target);
  const fireball = mgr.spawn('fire', layer, x + FALL.x, y + FALL.y);
  fireball.scale = target.scale + EXTRA_SCALE;
  tween(fireball)
    .to(FALL.seconds, { x, y: y - overshoot })
    .call(() => {
      mgr.playCue('火球爆炸');
      mgr.spawn('huoqiubaozha', layer, fireball.x, fireball.y).getComponent(Blast)!.explode(damage);
      mgr.recycle(fireball);
    })
    .start();
}
