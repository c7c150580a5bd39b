import { Component, Digits, Label, Node, Skeleton, Sprite, stopTweens } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { playOnce } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

/** Effects that start together would silence each other, so the boss's cry follows the blasts. */
const PHASE_SOUNDS = ['boom', 'boom', 'boom', 'boss_mage'];
const SOUND_GAP = 0.2;

/** The boss's life bar, and the explosion and banner between two phases. */
export class Game47PhaseHud extends withParts(Component, {
  bossBar: HpBar,
  portrait: Sprite,
  bossHpLabel: Label,
  bossHpShare: Digits,
  /** The phase banner. */
  jdNode: Node,
  jdLabel: Label,
  /** The explosion. */
  eff_saniao_boom: Skeleton,
}) {
  /** The paths of the boss's heads, by phase. */
  declare readonly portraits: readonly string[];

  override onLoad(): void {
    this.showPhase(1);
  }

  /** `share` is the boss's HP in the current phase, from 0 to 1. */
  showLife(share: number): void {
    this.bossBar.progress = share;
    this.bossHpShare.string = `${(share * 100).toFixed(1)}%`;
  }

  /** `phase` counts from 1. */
  announce(phase: number): void {
    const { jdNode, eff_saniao_boom: explosion } = this;
    this.showPhase(phase);
    PHASE_SOUNDS.forEach((name, i) => this.scheduleOnce(() => mgr.playCue(name), i * SOUND_GAP));
    this.jdLabel.say(composed('第{1}阶段', [phase]));
    stopTweens(jdNode);
    jdNode.active = true;
    springIn(jdNode, 0, 0.3);
    explosion.node.position = this.node.convertFrom(mgr.Instance.bossNode.node);
    playOnce(explosion, () => (jdNode.active = false));
  }

  private showPhase(phase: number): void {
    this.bossHpLabel.say(composed('第{1}阶段：', [phase]));
    this.portrait.path = this.portraits[phase - 1];
  }
}
