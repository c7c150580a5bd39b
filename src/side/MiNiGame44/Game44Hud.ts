/*
 * Displays the restaurant game's stock, wave, countdown, HP and award figures. It keeps no game
 * state: callers pass in current values, and each method writes them straight to its own labels,
 * bars and nodes. Changes that need the player's eye are stressed with a pulse, and the award
 * panel runs its own timed animation.
 */
import { Component, Digits, Label, Node, ProgressBar, Sprite, stopTweens, tween } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { sizeOf } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr44 as mgr } from './MiNiGameMgr44';
import { POP_SECONDS, pulse } from './motions';

export const HP_BAR_WIDTH = 108;
const AWARD_SCALE = 0.8;
const AWARD_SECONDS = 2;
/** The countdown pulses during its last seconds. */
const WARNING_SECONDS = 5;

/** The restaurant's reviews improve with the share of the waves that it has survived. */
const REVIEWS = [
  { below: 0.5, icon: 'icon_PJ_1', wording: '多半差评', color: '#FFB0A6' },
  { below: 0.9, icon: 'icon_PJ_2', wording: '多半好评', color: '#B6F27A' },
  { below: Infinity, icon: 'icon_PJ_3', wording: '特别好评', color: '#FFE36B' },
] as const;

export class Game44Hud extends withParts(Component, {
  foodLab: Digits,
  defenderLab: Digits,
  waveLab: Label,
  progressNode: ProgressBar,
  progressIcon: Sprite,
  progressLabel: Label,
  hpNode: Node,
  hpMaskNode: Node,
  ctTimeNode: Node,
  ctTimeLab: Digits,
  awardNode: Node,
  awardLab: Digits,
}) {
  showStock(food: number, defenders: number): void {
    this.foodLab.string = String(food);
    this.defenderLab.string = `x${defenders}`;
  }

  showWave(index: number, count: number): void {
    // `index` counts from 0 and `count` must be at least 2, since 0 / 0 would match no review.
    // With 11 waves, index 5 gives exactly 0.5, which is not below the first limit and so selects
    // the second review; index 9 gives 0.9 and selects the third.
    const progress = index / (count - 1);
    const { icon, wording, color } = REVIEWS.find(({ below }) => progress < below)!;
    this.waveLab.say(composed('第{1}/{2}波', [index + 1, count]));
    this.progressNode.progress = progress;
    this.progressLabel.string = wording;
    this.progressLabel.color = color;
    mgr.loadIcon(this.progressIcon, icon);
  }

  /** The panel is hidden at 0. */
  showCountdown(seconds: number): void {
    this.ctTimeNode.active = seconds > 0;
    this.ctTimeLab.string = `${seconds}s`;
    if (seconds <= WARNING_SECONDS) pulse(this.ctTimeNode, 1.15);
  }

  /** `share` runs from 0 to 1. */
  showHp(share: number): void {
    // Narrows the mask instead of scaling the bar: a share of 0.25 leaves 27 of the 108 units.
    sizeOf(this.hpMaskNode).width = HP_BAR_WIDTH * share;
    // A full bar doesn't pulse, so setting the HP to its maximum passes quietly.
    if (share < 1) pulse(this.hpNode, 1.25);
  }

  showAward(amount: number): void {
    const { awardNode } = this;
    this.awardLab.string = `+${amount}`;
    // An award that arrives while the last one is showing restarts the panel; the old tween would
    // otherwise shrink and hide it early.
    stopTweens(awardNode);
    awardNode.active = true;
    awardNode.scale = 0;
    // The delay subtracts the growth time, so shrinking begins `AWARD_SECONDS` after the start.
    // The panel is hidden only once it has shrunk to 0.
    tween(awardNode)
      .to(POP_SECONDS, { scale: AWARD_SCALE })
      .delay(AWARD_SECONDS - POP_SECONDS)
      .to(POP_SECONDS, { scale: 0 })
      .set({ active: false })
      .start();
  }
}
