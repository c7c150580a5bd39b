import { Component, Node, type Button } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { HpBar } from '@/side/MiNiGameCommon/HpBar';
import { springIn } from '@/side/MiNiGameCommon/motions';
import { withParts } from '@/ui/withParts';
import { MiNiGameMgr47 as mgr } from './MiNiGameMgr47';

const PART_COUNT = 5;
/** After this long, the first gate would slide behind the choice panel. */
const CHOICE_SECONDS = 8;
const SUSPENSE_SECONDS = 1;
const RESULT_SECONDS = 1;

function openPanel(panel: Node): void {
  panel.active = true;
  springIn(panel, 0.8, 0.2);
}

/**
 * The guess at the boss's weak point, which opens the round. Either answer launches the drone. Play goes on behind
 * the panels, so the question is withdrawn if the player ignores it.
 */
export class Game47Weakness extends withParts(Component, {
  /** The choice panel. Its buttons are named "0" to "4". */
  weaknessNode: Node,
  timeBar: HpBar,
  /** The result panel, and its two messages. */
  pitchNode: Node,
  sucess: Node,
  fail: Node,
}) {
  /** The hidden weak point. */
  weaknesss = 0;
  /** The drone's factor on the hero's bonus attack. */
  pitchSuccess = 1;

  /** A part has been chosen. */
  private isPitch = false;

  ask(): void {
    this.weaknesss = CommonUtils.limitInteger(0, PART_COUNT - 1);
    openPanel(this.weaknessNode);
  }

  override update(dt: number): void {
    if (!this.weaknessNode.active || this.isPitch || mgr.isHalted) return;
    this.timeBar.progress -= dt / CHOICE_SECONDS;
    this.weaknessNode.active = this.timeBar.progress > 0;
  }

  /** The handler of the five buttons. Only the first choice counts. */
  pitchWeakness({ node }: Button): void {
    if (this.isPitch) return;
    this.isPitch = true;
    mgr.playCue('taici1');
    node.getChildByName('enter')!.active = true;
    this.scheduleOnce(() => this.closeWeakness(Number(node.name)), SUSPENSE_SECONDS);
  }

  /** Closes the result panel, by its button or by itself. */
  closePitch(): void {
    this.unschedule(this.closePitch);
    this.pitchNode.active = false;
    mgr.Instance.drone.launch();
  }

  private closeWeakness(part: number): void {
    const isRight = part === this.weaknesss;
    this.pitchSuccess = isRight ? 2 : 1;
    mgr.playCue(isRight ? 'taici3' : 'taici2');
    (isRight ? this.sucess : this.fail).active = true;
    this.weaknessNode.active = false;
    openPanel(this.pitchNode);
    this.scheduleOnce(this.closePitch, RESULT_SECONDS);
  }
}
