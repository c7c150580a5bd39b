/*
 * Runs a hired rider from its post to its removal. `initData` enters it in `defenders`, which
 * enemies search for targets, and `onGone` takes it out again before its node is recycled. In
 * between, `act` picks the nearest attacker afresh in each update.
 */
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { MiNiGamePlayer, type Role } from './MiNiGamePlayer';

/** A hired rider. It waits outside the door, and attacks enemies that have crossed the fight line. */
export class Game44Defender extends MiNiGamePlayer {
  initData(role: Role): void {
    const { shop, defenders } = mgr.Instance;
    this.ready(role, shop.getCurRoleDataByType(role.qishoutype).Increase);
    this.MosterSp.node.scaleX = ArrayUtils.randomArrayOne([1, -1])!;
    this.takePost();
    defenders.add(this);
  }

  /** Prepares for the next wave. Lost HP is not restored. */
  regroup(): void {
    // A dead rider still present between waves is removed here instead of getting a new post.
    if (this.isDead) this.onGone();
    else this.takePost();
  }

  protected override act(dt: number): void {
    const enemy = mgr.Instance.attackers.nearest(this.node.world);
    // A true result ends the update, so an engaged rider doesn't also walk.
    if (this.engage(enemy, dt)) return;
    if (enemy) this.walkTowards(enemy.node.world, dt);
    else this.standStill();
  }

  protected override onGone(): void {
    mgr.Instance.defenders.remove(this);
    mgr.recycle(this.node);
  }

  private takePost(): void {
    const area = sizeOf(mgr.Instance.ownerNode);
    const { width, height } = sizeOf(this.node);
    // Half the free width: a 100-wide rider in a 300-wide area gets x from -100 to 100.
    const maxX = (area.width - width) / 2;
    const maxY = (area.height - height) / 2;
    this.node.setPosition(CommonUtils.limit(-maxX, maxX), CommonUtils.limit(-maxY, maxY));
    this.standStill();
  }
}
