/*
 * Keeps the HP whose loss ends the game in defeat. After initData has filled it, a hit lowers it,
 * refreshes bar and label, and at zero finishes the game, after which further hits are ignored.
 */
import { Component, Digits, Skeleton } from '@/engine';
import type { Target } from '@/side/MiNiGameCommon/Fighter';
import { formatHit } from '@/side/MiNiGameCommon/formats';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { flashWhite } from '@/side/MiNiGameCommon/nodes';
import { clamp } from '@/side/MiNiGameCommon/vectors';
import { withParts } from '@/ui/withParts';
import { KNOCKED_OUT } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { MiNiGameMgr45 as mgr } from './MiNiGameMgr45';

const LABEL_SECONDS = 5;

/** The nurse on the sprinkler, whom monsters attack when no defender stands. */
export class Game45Base
  extends withParts(Component, { nurse: Skeleton, hpNode: HpBar, hpLabel: Digits })
  implements Target
{
  readonly life = 0;
  hp = 0;

  private maxHp = 0;

  /**
   * Exact equality is enough because onHit clamps at 0. This also holds before initData has run.
   */
  get isDead(): boolean {
    return this.hp === 0;
  }

  initData(hp: number): void {
    this.hp = this.maxHp = hp;
  }

  onHit(damage: number): void {
    if (mgr.IsGameOver) return;
    this.hp = clamp(this.hp - damage, 0, this.maxHp);
    this.hpNode.progress = this.hp / this.maxHp;
    this.hpLabel.string = formatHit(this.hp);
    this.hpLabel.node.active = true;
    // Restarts the countdown, so a hit 4 seconds after another keeps the label until second 9, not
    // 5.
    this.unschedule(this.hideLabel);
    this.scheduleOnce(this.hideLabel, LABEL_SECONDS);
    flashWhite(this.nurse, 0.2);
    mgr.playCue('alarm');
    if (!this.isDead) return;
    this.nurse.setAnimation('xuanyun', true);
    mgr.Instance.finish(false, KNOCKED_OUT);
  }

  private hideLabel(): void {
    this.hpLabel.node.active = false;
  }
}
