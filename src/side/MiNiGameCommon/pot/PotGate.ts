import { Component, Digits, type Point } from '@/engine';
import { Crowd } from '../Crowd';
import type { Target } from '../Fighter';
import { HpBar } from '../HpBar';
import { sizeOf } from '../nodes';
import { clamp } from '../vectors';
import type { PotGame } from './PotGame';
import { PotUnit } from './PotUnit';
import { queueUp } from './queueUp';
import { tally, type Role } from './roles';

/** Released units step aside from one another by this distance, up to a limit. */
const RELEASE_GAP = 2;
const MAX_RELEASE_OFFSET = 20;

/** One side's base and its army. The game ends when a gate falls. */
export abstract class PotGate extends Component implements Target {
  /** True for the player's gate. */
  declare readonly isLeft: boolean;
  readonly life = 0;
  readonly units = new Crowd<PotUnit>();
  game!: PotGame;
  /** The opposite gate. */
  targetShan!: PotGate;

  /** Units whose feet are within a band of this height queue behind one another. */
  protected abstract readonly rowHeight: number;

  private maxHp = 0;
  private hpLeft = 0;
  /** Units that `release` has yet to send. */
  private unreleased = 0;

  /** Where the feet of the army's next unit go, in the unit layer's space. */
  protected abstract nextPlace(role: Role, width: number): Point;
  /** The place `back` pixels behind the front of the army's area, and `up` pixels above its lower edge. */
  protected abstract placeBehindFront(width: number, back: number, up: number): Point;
  protected abstract resetFormation(): void;
  protected abstract showHit(): void;

  init(game: PotGame, targetShan: PotGate, maxHp: number): void {
    this.game = game;
    this.targetShan = targetShan;
    this.maxHp = maxHp;
    this.hp = maxHp;
  }

  get hp(): number {
    return this.hpLeft;
  }

  set hp(value: number) {
    this.hpLeft = clamp(value, 0, this.maxHp);
    const share = this.hpLeft / this.maxHp;
    this.node.getComponentInChildren(HpBar)!.progress = share;
    this.node.getComponentInChildren(Digits)!.string = `${Math.round(share * 100)}%`;
  }

  get isDead(): boolean {
    return this.hpLeft === 0;
  }

  /** The direction in which this side's units face: 1 is right, -1 left. */
  get forward(): number {
    return this.isLeft ? 1 : -1;
  }

  get unitCount(): number {
    return this.units.members.size;
  }

  /** No unit is left, and none is to come. */
  get isWipedOut(): boolean {
    return this.unitCount + this.unreleased === 0;
  }

  onHit(damage: number): void {
    if (this.game.mgr.IsGameOver) return;
    this.hp -= damage;
    this.showHit();
    if (this.isDead) this.game.finish(!this.isLeft);
  }

  onUpdate(dt: number): void {
    for (const unit of this.units.members) unit.onUpdate(dt);
    queueUp(this.units.members, this.forward, this.rowHeight, dt);
  }

  /** Adds one unit per role to the back of the formation. */
  addUnits(roles: readonly Role[]): void {
    for (const role of roles) this.addUnit(role, (width) => this.nextPlace(role, width));
  }

  /** Sends one unit of each role to the front at once, and the others one after another. */
  release(roles: readonly Role[]): void {
    this.unreleased += roles.length;
    for (const [role, count] of tally(roles)) {
      let sent = 0;
      const send = () => {
        const back = Math.min(RELEASE_GAP * sent++, MAX_RELEASE_OFFSET);
        this.unreleased--;
        this.addUnit(role, (width) => this.placeBehindFront(width, back, 0));
      };
      send();
      if (count > 1) this.schedule(send, this.releaseInterval(role), count - 2);
    }
  }

  removeUnit(unit: PotUnit): void {
    this.units.remove(unit);
    this.game.mgr.recycle(unit.node);
  }

  clearUnits(): void {
    for (const unit of this.units.members) this.removeUnit(unit);
    this.unscheduleAll();
    this.unreleased = 0;
    this.resetFormation();
  }

  /** Seconds between two released units of a role. */
  protected releaseInterval(_role: Role): number {
    return 1;
  }

  private addUnit(role: Role, placeFor: (width: number) => Point): void {
    const node = this.game.mgr.spawn(role.Prefab, this.game.unitNode);
    const { width, height } = sizeOf(node);
    const { x, y } = placeFor(width);
    node.setPosition(x, y + height / 2);
    // Within a row, the unit nearer to the enemy is drawn in front.
    node.siblingIndex = 0;
    const unit = node.getComponent(PotUnit)!;
    unit.init(role, this);
    this.units.add(unit);
  }
}
