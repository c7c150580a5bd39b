import { Component, Label, Node, ProgressBar } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { isDungeon } from '@/side/MiNiGameCommon/MiNiGameRoot';
import { withParts } from '@/ui/withParts';

/** The plate at the top: the mode's name, and below it a dungeon's progress or a hub game's unlock level. */
export class TurnHud extends withParts(Component, {
  unlockTag: Node,
  progressRow: Node,
  progressBar: ProgressBar,
  gameProgressLabel: Label,
}) {
  /** Set by the prefab. The title's own text serves a mode without a table row. */
  title!: Label;

  private percent = -1;

  /** Runs after the mode's `start`, which fills the unlock label from the last hub game. */
  override start(): void {
    const { fuBenId, zhiBoGameId } = GameGlobalVariable;
    const name = isDungeon()
      ? Excel.dragonenewmodule(fuBenId)?.fubenname
      : Excel.moreGameConfig(zhiBoGameId)?.name;
    if (name) this.title.string = name;
    else this.title.node.y = 0;
    this.progressRow.active = isDungeon();
    if (isDungeon()) this.unlockTag.active = false;
    this.showProgress(0);
  }

  showProgress(share: number): void {
    const percent = Math.floor(100 * share);
    if (percent === this.percent) return;
    this.percent = percent;
    this.progressBar.progress = share;
    this.gameProgressLabel.say(composed('进度:{1}%', [percent]));
  }
}
