import type { Size, Skeleton } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { Logic_Game } from '../Logic_Game';
import { BaseBullet } from './BaseBullet';

/** Seconds from the cut until the ground bursts. */
const BURST = 1.5;

/** A blade that cuts the ground above the muzzle. It hits what it touches, and then all that lies on the cut. */
export class Bullet_ChunZhan extends BaseBullet {
  /** Filled by the prefab. */
  playerAni!: Skeleton;
  rectNode!: Size;

  private waitTime = 0;

  override onLoad(): void {
    super.onLoad();
    this.playerAni.onComplete = () => this.isCleanBullet();
  }

  protected override begin(): void {
    this.node.angle = 0;
    this.waitTime = BURST;
    this.playerAni.setAnimation('attack_1', false);
    AudioMgr.playEffect('atk_ldz');
  }

  override onUpdate(dt: number): void {
    this.waitTime -= dt;
    if (this.waitTime > 0) return;
    this.waitTime = Infinity;
    for (const segment of Logic_Game.getRectFenDuan(this.rectNode.worldBounds)) segment.beHitBy(this);
  }
}
