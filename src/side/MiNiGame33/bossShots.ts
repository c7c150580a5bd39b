/* The bosses' projectiles. Their colliders touch nothing but the heroes' hit box. */
import { Collider, Component, point, tween, view } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { opacityOf } from '@/ui/opacityOf';
import { MiNiGameMgr33 as mgr } from './MiNiGameMgr33';

const STICK_ANGLES = [-90, -98, -88];
export const STICK_GROW_SECONDS = 0.2;
/** Pixels per second. */
const SKULL_SPEED = 250;
const OFF_SCREEN_MARGIN = 100;
/** The result waits for the hit effect. */
const HIT_SECONDS = 0.7;

/** A giant thermometer that shoots down the lane and stuns the heroes. */
export class Game33Stick extends Component {
  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', () => mgr.Instance.heroes.stun());
  }

  strike(): void {
    const { node } = this;
    node.setPosition(0, 520);
    node.angle = ArrayUtils.randomArrayOne(STICK_ANGLES)!;
    node.scale = 0;
    tween(node).to(STICK_GROW_SECONDS, { scaleX: 6, scaleY: 4 }).start();
    tween(opacityOf(node, 255))
      .delay(STICK_GROW_SECONDS)
      .to(0.5, { opacity: 125 })
      .call(() => mgr.recycle(node))
      .start();
  }
}

/** A glob that ends the game if it touches the heroes. */
export class Game33Skull extends Component {
  /** A unit vector. */
  dir = point();

  override onLoad(): void {
    this.getComponent(Collider)!.on('begin', () => {
      if (mgr.IsGameOver) return;
      mgr.Instance.heroes.showHit();
      mgr.Instance.knockOut(HIT_SECONDS, '被首领的毒球打中了！');
    });
  }

  override update(dt: number): void {
    if (mgr.GamePause) return;
    const { node, dir } = this;
    node.setPosition(node.x + dir.x * SKULL_SPEED * dt, node.y + dir.y * SKULL_SPEED * dt);
    const beyond = Math.max(Math.abs(node.x) - view.width / 2, Math.abs(node.y) - view.height / 2);
    if (beyond > OFF_SCREEN_MARGIN) mgr.recycle(node);
  }
}
