/*
 * Keeps a wall's hit points and shows each change on the bar, the label and, below the maximum, as
 * a short flinch. `init` must run before `hp` is set, because the maximum both caps the value and
 * divides the bar's progress.
 */
import { Component, Sprite, stopTweens, tween, type Digits } from '@/engine';
import type { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { clamp } from '@/side/MiNiGameCommon/vectors';

const HURT_TINT = { r: 255, g: 102, b: 102 };

/** One side's wall with its hit points. */
export class Game46Wall extends Component {
  declare readonly bar: HpBar;
  declare readonly label: Digits;

  private maxHp = 0;
  private _hp = 0;

  get hp(): number {
    return this._hp;
  }

  set hp(value: number) {
    this._hp = clamp(value, 0, this.maxHp);
    this.bar.progress = this._hp / this.maxHp;
    this.label.string = String(this._hp);
    if (this._hp < this.maxHp) this.flinch();
  }

  init(maxHp: number): void {
    this.maxHp = maxHp;
    this.hp = maxHp;
  }

  private flinch(): void {
    const { color } = this.getComponent(Sprite)!;
    stopTweens(color);
    stopTweens(this.node);
    // The tint leaves red at 255, so only green and blue are reset.
    tween(color).to(0.15, HURT_TINT).set({ g: 255, b: 255 }).start();
    tween(this.node).to(0.1, { scale: 1.1 }).set({ scale: 1 }).start();
  }
}
