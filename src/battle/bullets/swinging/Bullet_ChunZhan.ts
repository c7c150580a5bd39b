import { Size, type Skeleton } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { Logic_Game } from '../../Logic_Game';
import { BaseBullet } from '../BaseBullet';

/**
 * A blade that slashes the ground above the muzzle. It hits what it touches, then everything along the cut.
 */
export class Bullet_ChunZhan extends withParts(BaseBullet, { rectNode: Size }) {
  /** Filled by the prefab. */
  playerAni!: Skeleton;

  override onLoad(): void {
    super.onLoad();
    this.playerAni.onComplete = () => this.isCleanBullet();
    this.playerAni.onEvent = (event) => {
      if (event === 'hit') this.scopeShangHai();
    };
  }

  protected override begin(): void {
    this.node.angle = 0;
    this.playerAni.setAnimation('attack_1', false);
    AudioMgr.playEffect('atk_ldz');
  }

  private scopeShangHai(): void {
    for (const segment of Logic_Game.getRectFenDuan(this.rectNode.worldBounds)) segment.beHitBy(this);
  }
}
