import { Component, Label, Node } from '@/engine';
import { showI18NText } from '@/core/LocalizationManager';
import { isCoinLevel } from '../coinDungeon';
import { Logic_Game } from '../Logic_Game';

/** Names the running battle and its difficulty. */
export class LevelTitle extends Component {
  static readonly parts = { levelLb: Label, nanDuTitle: Node };
  declare readonly levelLb: Label;
  declare readonly nanDuTitle: Node;

  override onLoad(): void {
    const level = Logic_Game.getLevelData(Logic_Game.levelId);
    if (!level) return;
    if (isCoinLevel(level)) this.levelLb.string = '金币模式';
    else showI18NText(this.levelLb, '第{1}关:{2}', [level.id, level.levelname]);
    this.nanDuTitle.children.forEach((title, i) => (title.active = i === Logic_Game.levelNanDu));
  }
}
