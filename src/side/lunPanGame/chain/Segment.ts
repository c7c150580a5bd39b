import type { Digits } from '@/engine';
import { Logic_Math } from '@/battle/Logic_Math';
import type { ChainPiece } from './ChainPiece';

/** A row of a level table. */
export interface SegmentRow {
  readonly hp: number;
  /** The number of body pieces. */
  readonly jieshu: number;
}

const FLASH_SECONDS = 0.2;

/** A run of body pieces that share one HP pool and one label. */
export class Segment {
  readonly pieces: ChainPiece[] = [];
  hp: number;
  /** The pieces that flash at a hit. */
  flashing: readonly ChainPiece[] = this.pieces;

  private flashLeft = 0;

  constructor(
    readonly row: SegmentRow,
    readonly label: Digits,
    readonly isDark: boolean,
  ) {
    this.hp = row.hp;
    this.takeDamage(0);
  }

  get middle(): ChainPiece {
    return this.pieces[Math.floor(this.pieces.length / 2)];
  }

  takeDamage(damage: number): void {
    this.hp -= damage;
    this.label.string = Logic_Math.formatBigNumber(Math.ceil(this.hp));
  }

  /** A countdown instead of tweens, because a volley lands over 40 hits a second. */
  flash(): void {
    if (this.flashLeft === 0) this.flashLeft = FLASH_SECONDS;
  }

  updateFlash(dt: number): void {
    if (this.flashLeft === 0) return;
    this.flashLeft = Math.max(0, this.flashLeft - dt);
    const strength = 1 - Math.abs((2 * this.flashLeft) / FLASH_SECONDS - 1);
    for (const piece of this.flashing) piece.showFlash(strength);
  }
}
