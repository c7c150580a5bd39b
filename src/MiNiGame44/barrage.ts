/* The bosses' fire barrage. No wave uses it at present. */
import { tween, type Collider } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { Blast } from '@/MiNiGameCommon/Blast';
import { Game44Defender } from './Game44Defender';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';

const MAX_FIREBALLS = 5;
const FIREBALL_INTERVAL = 0.1;
const FALL = { x: 250, y: 500, seconds: 0.5 };
/** A fireball's scale exceeds its target's by this much. */
const EXTRA_SCALE = 0.2;

export class Game44Bomb extends Blast {
  protected readonly mgr = mgr;

  protected override hurt(victim: Collider, damage: number): void {
    victim.getComponent(Game44Defender)!.onHit(damage);
  }
}

/** Drops a fireball on a random defender, if any is left. */
function dropFireball(): void {
  const { ownerNode, bullectNode, waves } = mgr.Instance;
  const target = ArrayUtils.randomArrayOne(ownerNode.children);
  if (!target) return;
  const { x, y } = bullectNode.convertFrom(target);
  const { Bossskill } = waves.curWaveData;
  const fireball = mgr.spawn('fire', bullectNode, x + FALL.x, y + FALL.y);
  fireball.scale = target.scale + EXTRA_SCALE;
  tween(fireball)
    .to(FALL.seconds, { x, y })
    .call(() => {
      mgr.recycle(fireball);
      mgr.playCue('火球爆炸');
      mgr.spawn('huoqiubaozha', bullectNode, x, y).getComponent(Game44Bomb)!.explode(Bossskill);
    })
    .start();
}

/** Drops one fireball for each of up to three defenders, and five on any larger group. */
export function showFire(): void {
  const defenders = mgr.Instance.ownerNode.children.length;
  const count = defenders >= MAX_FIREBALLS - 1 ? MAX_FIREBALLS : Math.max(1, defenders);
  // A callback of its own lets barrages overlap.
  mgr.Instance.schedule(() => dropFireball(), FIREBALL_INTERVAL, count - 1);
}
