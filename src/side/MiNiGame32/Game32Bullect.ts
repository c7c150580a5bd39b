import { Component, Sprite, tween } from '@/engine';
import { isSameLife, type Target } from '@/side/MiNiGameCommon/Fighter';
import { positionOver } from '@/side/MiNiGameCommon/pot/motions';
import type { CoinRole } from './mergeRules';
import { MiNiGameMgr32 } from './MiNiGameMgr32';

const FLIGHT_SECONDS = 0.5;
/** How far the arc's control point lies above its higher end. */
const ARC_HEIGHT = 100;
const SPIN_DEGREES = 300;

/** A lobbed bullet. It lands where its target stood, and hurts the target wherever that is by then. */
export class Game32Bullect extends Component {
  init(target: Target, { ballisticsimg, MosterAtk }: CoinRole, isFriendly: boolean): void {
    const { node } = this;
    MiNiGameMgr32.loadIcon(this.getComponent(Sprite)!, isFriendly ? ballisticsimg : `${ballisticsimg}_germ`);
    const { life } = target;
    const startY = node.y;
    const end = positionOver(node, target.node);
    const controlY = Math.max(startY, end.y) + ARC_HEIGHT;
    // A quadratic Bézier curve. The control point lies midway, so x moves linearly.
    const followArc = (_: unknown, t: number) => {
      node.y = (1 - t) ** 2 * startY + 2 * (1 - t) * t * controlY + t ** 2 * end.y;
    };
    node.angle = 0;
    tween(node)
      .to(
        FLIGHT_SECONDS,
        { x: end.x, angle: Math.sign(node.x - end.x) * SPIN_DEGREES },
        { onUpdate: followArc },
      )
      .call(() => {
        MiNiGameMgr32.recycle(node);
        if (isSameLife(target, life)) target.onHit(MosterAtk);
      })
      .start();
  }
}
