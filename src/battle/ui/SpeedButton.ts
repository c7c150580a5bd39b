import { Component, Node } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { Logic_Game } from '../Logic_Game';

/** The level that opens it. */
const OPENED_BY = 8;

/** Lets the chains go faster, by whole steps; cards bring more of them. */
export class SpeedButton extends Component {
  static readonly parts = { speedSteps: Node, speedLock: Node };
  /** A picture for each step. */
  declare readonly speedSteps: Node;
  declare readonly speedLock: Node;

  private nowJiaShu = 1;

  override onLoad(): void {
    this.speedLock.active = !HallMgr.isLevelLock(OPENED_BY);
  }

  onClickJia(): void {
    if (!HallMgr.isLevelLock(OPENED_BY)) {
      ports.toast(composed('请通关{1}关卡后再试', [OPENED_BY]));
      return;
    }
    const most = GameGlobalVariable.config.normalSpeed + HallMgr.vipAttribute.dragonMoveSpeed;
    this.nowJiaShu = this.nowJiaShu < most ? this.nowJiaShu + 1 : 1;
    this.setJiaShuState();
  }

  /** Also for chains that have just come. */
  setJiaShuState(): void {
    this.speedSteps.children.forEach((step, i) => (step.active = i === this.nowJiaShu - 1));
    for (const chain of Logic_Game.dragonView) chain.kuaiSpeed = this.nowJiaShu;
  }
}
