import { view } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import type { HammerArgs } from '../bullets/swinging/Bullet_BangZhi_chui';
import type { BaseSkill } from './BaseSkill';

/** The seconds between pairs of blows, the height of the lowest pair, and the rise per pair. */
const GAP = 0.3;
const LOWEST = 200;
const RISE = 100;

/** Pairs of hammer blows that climb both edges of the screen. The weapon calls its `onUpdate`. */
export class Sweep {
  static readonly HAMMER = 18;

  /** Whether the sweep is running, and the seconds until its next pair. */
  private isdazhao = false;
  private timesend = GAP;
  /** A weapon's first sweep leaves out the lowest row. */
  private index = 1;

  constructor(private readonly skill: BaseSkill) {}

  /** Has no effect on a sweep that is already running. */
  start(): void {
    this.isdazhao = true;
  }

  onUpdate(dt: number): void {
    if (!this.isdazhao) return;
    this.timesend -= dt;
    if (this.timesend > 0) return;
    this.timesend += GAP;
    const y = LOWEST + RISE * this.index++;
    if (y <= view.height) void this.dazhao(y);
    else {
      this.isdazhao = false;
      this.index = 0;
    }
  }

  private async dazhao(y: number): Promise<void> {
    void this.skill.sendBullet<HammerArgs>(Sweep.HAMMER, { sendPos: { x: 0, y }, isScale: true });
    await this.skill.sendBullet<HammerArgs>(Sweep.HAMMER, { sendPos: { x: view.width, y } });
    AudioMgr.playEffect('atk_mq');
  }
}
