import { Component } from '@/engine';
import { pulse } from '@/hall/effects';
import { Game0Mgr } from '../Game0Mgr';

/** Seconds out of sight after which the button asks to be pressed, and the time between two pulses. */
const PATIENCE = 1;
const PULSE_GAP = 0.6;

/** The recall button. It pulses while the ball is out of sight: a ball that was shot straight up never comes back. */
export class RecallButton extends Component {
  private secondsAway = 0;

  override onEnable(): void {
    this.secondsAway = 0;
  }

  override update(dt: number): void {
    if (!Game0Mgr.isGameIng()) return;
    const { ball, mapRect } = Game0Mgr.ctrl;
    this.secondsAway = mapRect.isAboveTop(ball.node) ? this.secondsAway + dt : 0;
    if (this.secondsAway < PATIENCE) return;
    this.secondsAway -= PULSE_GAP;
    pulse(this.node);
  }
}
