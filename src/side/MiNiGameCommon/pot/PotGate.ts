import { Component, Digits, type Point } from '@/engine';
import { Crowd } from '../Crowd';
import type { Target } from '../Fighter';
import { HpBar } from '../HpBar';
import { sizeOf } from '../nodes';
import { clamp } from '../vectors';
import type { PotGame } from './PotGame';
import { PotUnit } from './PotUnit';
import { queueUp } from './queueUp';
import type { Role } from './roles';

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

  /** Where the feet of the army's next unit go, in the unit layer's space. */
  protected abstract nextPlace(role: Role, width: number): Point;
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
    for (const role of roles) {
      const node = this.game.mgr.spawn(role.Prefab, this.game.unitNode);
      const { width, height } = sizeOf(node);
      const { x, y } = this.nextPlace(role, width);
      node.setPosition(x, y + height / 2);
      // Within a row, the unit nearer to the enemy is drawn in front.
      node.siblingIndex = 0;
      const unit = node.getComponent(PotUnit)!;
      unit.init(role, this);
      this.units.add(unit);
    }
  }

  removeUnit(unit: PotUnit): void {
    this.units.remove(unit);
    this.game.mgr.recycle(unit.node);
  }

  clearUnits(): void {
    for (const unit of this.units.members) this.removeUnit(unit);
    this.resetFormation();
  }
}
