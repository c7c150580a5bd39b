import { tween, type Opacity } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { OrbitingBullet } from './OrbitingBullet';

/** Degrees per update. */
const SPIN = 2;
/** The duration of the fade-in and fade-out, in seconds. */
const FADE = 0.2;

/** A ring of burning tablets that turns about the muzzle for a while. */
export class Bullet_JiuJin_Rao extends OrbitingBullet {
  /** Filled by the prefab. */
  uiop!: Opacity;

  protected override begin(): void {
    super.begin();
    this.uiop.opacity = 0;
    tween(this.uiop).to(FADE, { opacity: 255 }).start();
    AudioMgr.playEffect('atk_huohuan');
  }

  override onUpdate(dt: number): void {
    this.node.angle += SPIN;
    super.onUpdate(dt);
  }

  protected override onClose(): void {
    this.fadeAway(this.uiop, FADE);
  }
}
