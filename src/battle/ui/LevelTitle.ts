/*
 * Fills in the title once, on load, from the level and difficulty that `Logic_Game` holds by then;
 * without level data it changes nothing.
 */
import { Component, Label, Node } from '@/engine';
import { getI18NText2 } from '@/core/LocalizationManager';
import { withParts } from '@/ui/withParts';
import { isCoinLevel } from '../coinDungeon';
import { Logic_Game } from '../Logic_Game';

/** Shows the current level's name and difficulty. */
export class LevelTitle extends withParts(Component, { levelLb: Label, nanDuTitle: Node }) {
  override onLoad(): void {
    const level = Logic_Game.getLevelData(Logic_Game.levelId);
    if (!level) return;
    this.levelLb.say(() =>
      isCoinLevel(level) ? '金币模式' : getI18NText2('第{1}关:{2}', [level.id, level.levelname]),
    );
    // Children are ordered by difficulty, from 0: a value of 1 shows the second.
    this.nanDuTitle.children.forEach((title, i) => (title.active = i === Logic_Game.levelNanDu));
  }
}
