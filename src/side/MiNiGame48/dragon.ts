/* The summoned dragon, which sweeps the bridge with fans of pellets. */
import { Component, point, Skeleton, view } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { playThenLoop, sizeOf } from '@/side/MiNiGameCommon/nodes';
import { SHOT_SPEED } from './Game48Squad';
import { MiNiGameMgr48 as mgr } from './MiNiGameMgr48';

const FANS = 5;
const FAN_INTERVAL = 0.3;
const PELLETS_PER_FAN = 9;
const FAN_STEP_DEGREES = 18;
const MOUTH_Y = -135;

/** A pellet is never spent: it hits everything on its way out of the screen. */
export class Game48Pellet extends Component {
  /** A unit vector. */
  dir = point();

  override update(dt: number): void {
    if (mgr.GamePause) return;
    const { node, dir } = this;
    const { width, height } = sizeOf(node);
    node.setPosition(node.x + dir.x * SHOT_SPEED * dt, node.y + dir.y * SHOT_SPEED * dt);
    // The pellet must be fully outside before it goes, hence the margin of its own size. The
    // bottom edge needs no test, because the fans point upwards.
    if (node.y >= view.height / 2 + height || Math.abs(node.x) > view.width / 2 + width) mgr.recycle(node);
  }
}

function fireFan(): void {
  for (let i = 1; i <= PELLETS_PER_FAN; i++) {
    const pellet = mgr.spawn('Pellet', mgr.Instance.bullectNode, 0, MOUTH_Y);
    // The directions run from 18 to 162 degrees, evenly about the vertical. The sprite is turned
    // by 90 less, so the middle pellet, i = 5, flies at 90 degrees with an angle of 0.
    pellet.angle = i * FAN_STEP_DEGREES - 90;
    pellet.getComponent(Game48Pellet)!.dir = CommonUtils.angleToVector(i * FAN_STEP_DEGREES);
  }
}

export function summonDragon(): void {
  const root = mgr.Instance;
  const dragon = root.holyNode.getComponentInChildren(Skeleton)!;
  root.holyNode.active = true;
  playThenLoop(dragon, 'daiji2', 'daiji1');
  let fired = 0;
  const roar = () => {
    mgr.playCue('dwtl');
    // Calls one to five fire a fan each, 45 pellets in all, and the sixth hides the dragon. The
    // count given to the schedule must therefore mean repeats after the first call.
    if (fired++ < FANS) fireFan();
    else root.holyNode.active = false;
  };
  root.schedule(roar, FAN_INTERVAL, FANS);
}
