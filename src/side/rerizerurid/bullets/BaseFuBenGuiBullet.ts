import { Collider, Component } from '@/engine';
import { Touches } from '@/battle/bullets/Touches';
import type { LiveSegment } from '../chain/LiveSegment';
import type { BulletRow } from '../Const_FuBenGui_Game';
import type { LiveBattle } from '../LiveBattle';

/** Milliseconds after its last contact until a segment can be hit again by the same bullet. */
const CHECK_DELAY = 500;

/** Pixels per second. */
export const speedOf = ({ flyspeed }: BulletRow): number => 50 * flyspeed;

/** A bullet only names the segment that it hits. The segment takes the player's attack for the bullet's row. */
export abstract class BaseFuBenGuiBullet extends Component {
  protected battle!: LiveBattle;
  protected bulletData!: BulletRow;
  /** The segments that the bullet's collider touches, if it has one. */
  protected readonly activeBullets = new Touches(CHECK_DELAY, (body) =>
    this.battle.chain.getDragonBodyCut(body),
  );

  /** Called by the battle in every running update. */
  abstract onUpdate(dt: number): void;
  /** Takes the bullet off the field. */
  abstract remove(): void;
  /** Called when a contact with a segment begins. */
  protected onTouch?(segment: LiveSegment): void;

  override onLoad(): void {
    const collider = this.getComponent(Collider);
    collider?.on('begin', (_, body) => {
      const segment = this.activeBullets.isBegin(body);
      if (segment) this.onTouch?.(segment);
    });
    collider?.on('end', (_, body) => this.activeBullets.cleanBegin(body));
  }

  override onPause(paused: boolean): void {
    this.activeBullets.pause(paused);
  }

  init(battle: LiveBattle, row: BulletRow): void {
    this.battle = battle;
    this.bulletData = row;
    this.activeBullets.clear();
  }
}
