import { Component } from '@/engine';

/** The player's HP in a mode that doesn't show it, where the chain's first bite is fatal. */
export class PlayerHealth extends Component {
  hp = 0;
  maxHp = 0;
  /** Set by the mode. */
  onDeath!: () => void;

  refill(maxHp: number): void {
    this.maxHp = maxHp;
    this.setHp(maxHp);
  }

  bite(damage: number): void {
    this.setHp(this.hp - damage);
  }

  protected setHp(hp: number): void {
    this.hp = Math.max(0, Math.min(hp, this.maxHp));
    if (this.hp === 0) this.onDeath();
  }
}
