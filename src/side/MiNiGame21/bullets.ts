import { Collider, Component, Node, RADIANS, view, type Point } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr21 as mgr } from './MiNiGameMgr21';
import { MosterItem21 } from './MosterItem21';

/** Each update draws a speed from this range for each axis, in pixels. */
const MIN_STEP = 10;
const MAX_STEP = 20;
/** The gunner aims up to this far to the right of and above a monster's centre. */
const SCATTER = 30;

/** Flies in a fixed direction until it touches its target's group or leaves the screen. */
abstract class FlyingBullet extends Component {
  private cos = 1;
  private sin = 0;

  protected abstract onHit(target: Node): void;

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', (_self, other) => {
      mgr.recycle(this.node);
      this.onHit(other.node);
    });
  }

  override update(): void {
    if (mgr.isHalted) return;
    const { node } = this;
    node.setPosition(
      node.x + this.cos * CommonUtils.limitInteger(MIN_STEP, MAX_STEP),
      node.y + this.sin * CommonUtils.limitInteger(MIN_STEP, MAX_STEP),
    );
    if (Math.abs(node.x) > view.width / 2 || Math.abs(node.y) > view.height / 2) mgr.recycle(node);
  }

  /** `at` is in world space. */
  protected aim(at: Readonly<Point>): void {
    const radians = Math.atan2(at.y - this.node.world.y, at.x - this.node.world.x);
    this.cos = Math.cos(radians);
    this.sin = Math.sin(radians);
    this.node.angle = radians / RADIANS;
  }
}

/** The gunner's bullet. It damages the first monster that it touches. */
export class Bullet21 extends withParts(FlyingBullet, { bulletNode1: Node, bulletNode2: Node }) {
  private bulletAtkNum = 0;

  initBullet(target: Node, damage: number, isRifle: boolean): void {
    this.bulletAtkNum = damage;
    this.bulletNode1.active = !isRifle;
    this.bulletNode2.active = isRifle;
    const { x, y } = target.world;
    this.aim({ x: x + CommonUtils.limitInteger(0, SCATTER), y: y + CommonUtils.limitInteger(0, SCATTER) });
  }

  protected onHit(monster: Node): void {
    monster.getComponent(MosterItem21)!.HitMoster(this.bulletAtkNum);
  }
}

/** The flying monster's shot. It is only for show: the strike has already dealt the damage. */
export class Bullet2_21 extends FlyingBullet {
  initBullet(target: Node): void {
    this.aim(target.world);
  }

  protected onHit(gunner: Node): void {
    mgr.playCue('爆炸');
    mgr.Instance.effects.play('HitEffect2', gunner.world);
  }
}
