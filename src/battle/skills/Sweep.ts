import { view } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import type { HammerArgs } from '../bullets/Bullet_BangZhi_chui';
import type { BaseSkill } from './BaseSkill';

/** Seconds from a pair of blows to the next, the height of the lowest, and how much higher each one strikes. */
const GAP = 0.3;
const LOWEST = 200;
const RISE = 100;

/** Pairs of hammer blows that climb both edges of the screen. It runs on its weapon's updates. */
export class Sweep {
  static readonly HAMMER = 18;

  private isRunning = false;
  private untilPair = GAP;
  /** A weapon's first sweep leaves out the lowest row. */
  private row = 1;

  constructor(private readonly skill: BaseSkill) {}

  /** One that runs already simply goes on. */
  start(): void {
    this.isRunning = true;
  }

  onUpdate(dt: number): void {
    if (!this.isRunning) return;
    this.untilPair -= dt;
    if (this.untilPair > 0) return;
    this.untilPair += GAP;
    const y = LOWEST + RISE * this.row++;
    if (y <= view.height) void this.strike(y);
    else {
      this.isRunning = false;
      this.row = 0;
    }
  }

  private async strike(y: number): Promise<void> {
    void this.skill.launch<HammerArgs>(Sweep.HAMMER, { sendPos: { x: 0, y }, isScale: true });
    await this.skill.launch<HammerArgs>(Sweep.HAMMER, { sendPos: { x: view.width, y } });
    AudioMgr.playEffect('atk_mq');
  }
}
