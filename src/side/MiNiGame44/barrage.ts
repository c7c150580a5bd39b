/* The bosses' fire barrage. No wave uses it at present. */
import type { Collider } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Blast } from '@/side/MiNiGameCommon/Blast';
import { dropFireball, scheduleBarrage } from '@/side/MiNiGameCommon/fireballs';
import { Game44Defender } from './Game44Defender';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';

export class Game44Bomb extends Blast {
  protected readonly mgr = mgr;

  protected override hurt(victim: Collider, damage: number): void {
    victim.getComponent(Game44Defender)!.onHit(damage);
  }
}

/** Each fireball falls on a random defender, if any is left by then. */
export function showFire(): void {
  const { ownerNode, bullectNode: layer, waves } = mgr.Instance;
  scheduleBarrage(mgr, Math.max(1, ownerNode.children.length), () => {
    const target = ArrayUtils.randomArrayOne(ownerNode.children);
    if (target)
      dropFireball(mgr, { layer, targetLayer: ownerNode, target, damage: waves.curWaveData.Bossskill });
  });
}
