import { Component, Node } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { withParts } from '@/ui/withParts';
import { Logic_Game } from '../Logic_Game';

/** Reaching this level unlocks the button. */
const UNLOCK_LEVEL = 8;

/** Cycles the chains' speed multiplier. Monthly cards add higher steps. */
export class SpeedButton extends withParts(Component, {
  /** One child per speed step. */
  speedSteps: Node,
  speedLock: Node,
}) {
  private nowJiaShu = 1;

  override onLoad(): void {
    this.speedLock.active = !HallMgr.isLevelLock(UNLOCK_LEVEL);
  }

  onClickJia(): void {
    if (!HallMgr.isLevelLock(UNLOCK_LEVEL)) {
      ports.toast(composed('请通关{1}关卡后再试', [UNLOCK_LEVEL]));
      return;
    }
    const maxStep = GameGlobalVariable.config.normalSpeed + HallMgr.vipAttribute.dragonMoveSpeed;
    this.nowJiaShu = this.nowJiaShu < maxStep ? this.nowJiaShu + 1 : 1;
    this.setJiaShuState();
  }

  /** Shows the current step and applies it to all chains. Also call this after creating chains. */
  setJiaShuState(): void {
    this.speedSteps.children.forEach((step, i) => (step.active = i === this.nowJiaShu - 1));
    for (const chain of Logic_Game.dragonView) chain.kuaiSpeed = this.nowJiaShu;
  }
}
