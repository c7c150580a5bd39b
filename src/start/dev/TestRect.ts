import { Component, Label, Node, Size } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { withParts } from '@/ui/withParts';

/** The cell whose lower left corner is marked. */
const MARKED = 2;

/**
 * Draws the four cells into which the battle divides its chains' bounding box. Without chains the last drawing
 * stays.
 */
export class TestRect extends withParts(Component, { corner: Node }) {
  declare readonly cells: readonly Node[];

  override update(): void {
    Logic_Game.settingBodyScope().rects.forEach((rect, i) => {
      const cell = this.cells[i];
      cell.active = true;
      cell.worldPosition = rect;
      cell.getComponent(Size)!.setSize(rect.width, rect.height);
      cell.getComponentInChildren(Label)!.string = String(i);
      if (i === MARKED) this.corner.worldPosition = rect;
    });
  }
}
