import { Collider, Component, Opacity, stopTweens, tween, type Sprite } from '@/engine';
import { Game0Mgr } from '../Game0Mgr';
import { Ball } from './Ball';

const FLASH = { strength: 0.9, seconds: 0.05 };
const BLINK = { times: 3, seconds: 0.1 };

/** A piece of the board that deflects the ball: a border, a bumper, or the base of a wall. */
export class BouncyBody extends Component {
  declare readonly face: Sprite;
  /** See `deflect`. */
  bouncyScale = 1;
  /** Drops an ammo ball at every touch. */
  isAmmo = false;
  touchSound = 'bounce';

  private isRetired = false;

  /** Whether the ball can touch the piece. */
  get isSolid(): boolean {
    return this.collider.enabled;
  }

  private get collider(): Collider {
    return this.getComponent(Collider)!;
  }

  override onLoad(): void {
    this.collider.on('begin', (_, other) => this.onTouch(other.getComponent(Ball)!));
  }

  /** Pieces start dimmed and switched off. */
  wake(): void {
    if (this.isRetired) return;
    this.collider.enabled = true;
    this.getComponent(Opacity)!.opacity = 255;
  }

  /** Blinks, then removes the piece. */
  expire(): void {
    if (this.isRetired) return;
    this.retire();
    const fade = tween(this.getComponent(Opacity)!);
    for (let i = 0; i < BLINK.times; i++)
      fade.to(BLINK.seconds, { opacity: 0 }).to(BLINK.seconds, { opacity: 255 });
    fade.call(() => this.removeSelf()).start();
  }

  /** Switches the piece off for good, while its last animation plays. */
  protected retire(): void {
    this.isRetired = true;
    this.collider.enabled = false;
  }

  protected onTouch(ball: Ball): void {
    ball.bounce(this.bouncyScale);
    this.bounceAnim();
    Game0Mgr.playSound(this.touchSound);
    if (this.isAmmo) Game0Mgr.ctrl.mapRect.createAmmoBall(ball.node.world, 1);
  }

  protected bounceAnim(): void {
    stopTweens(this.face);
    this.face.flash = 0;
    tween(this.face).to(FLASH.seconds, { flash: FLASH.strength }).to(FLASH.seconds, { flash: 0 }).start();
  }

  protected removeSelf(): void {
    this.node.destroy();
  }
}
