import { EventMgr } from '@/core/EventMgr';
import type { Target } from '@/side/MiNiGameCommon/Fighter';
import { flashWhite } from '@/side/MiNiGameCommon/nodes';
import { PotUnit } from '@/side/MiNiGameCommon/pot/PotUnit';
import type { Role } from '@/side/MiNiGameCommon/pot/roles';
import { Game32Bullect } from './Game32Bullect';
import type { CoinRole } from './mergeRules';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

/** Pixels per second for each unit of "MosterSpeed". */
const SPEED_UNIT = 100;
/** The "Mostertype" of roles that lob bullets. */
const RANGED = 3;
const HITS_PER_SOUND = 5;
const SOUND_RESET_DELAY = 0.5;

function resetSoundCount(): void {
  MiNiGameMgr32.soundCount = 0;
}

/** A unit of the coin pot. It walks to the nearest enemy, and strikes it or lobs a bullet at it. */
export class Game32Player extends PotUnit {
  declare playerData: CoinRole;

  override onUpdate(dt: number): void {
    const nearest = this.selfShan.targetShan.units.nearest(this.node.world);
    if (!this.engage(nearest, dt) && nearest) this.walkTowards(nearest.node.world, dt);
  }

  protected override reachAndSpeed({ Attackrange, MosterSpeed }: Role) {
    return { reach: this.selfWidth + Attackrange, speed: SPEED_UNIT * MosterSpeed };
  }

  protected override strike(target: Target): void {
    this.face(target.node.world);
    if (this.playerData.Mostertype !== RANGED) return super.strike(target);
    const bullet = MiNiGameMgr32.spawnAt('Bullet', MiNiGameMgr32.Instance.bullectNode, this.bodyNode.world);
    bullet.getComponent(Game32Bullect)!.init(target, this.playerData, this.selfShan.isLeft);
  }

  protected override onHurt(): void {
    super.onHurt();
    flashWhite(this.MosterSp);
    if (this.isDead) MiNiGameMgr32.playSound('怪物死亡');
    if (++MiNiGameMgr32.soundCount < HITS_PER_SOUND) return;
    MiNiGameMgr32.playSound('受击');
    // The timer belongs to the root, because this unit may be pooled before it fires.
    MiNiGameMgr32.Instance.scheduleOnce(resetSoundCount, SOUND_RESET_DELAY);
  }

  protected override onGone(): void {
    super.onGone();
    if (this.selfShan.isWipedOut) EventMgr.dispatchEvent(MiNiGameMgr32.EveneKey_WaveEnd);
  }
}
