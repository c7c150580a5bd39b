import { Component, Layout, Size, type Node, type Prefab } from '@/engine';
import { fillRows } from '../rows';
import { cardData, Item_CardItem } from './Item_CardItem';
import type { Weapon } from './weaponLevels';

/** A titled section of the warehouse: a grid of cards with a shelf bar between its rows. Hidden while empty. */
export class WeaponShelf extends Component {
  declare readonly card: Prefab;
  declare readonly gangTiaoNode: Prefab;
  declare readonly grid: Layout;
  /** Holds the bars. Its origin lies on the grid's top edge. */
  declare readonly bars: Node;

  get cards(): readonly Node[] {
    return this.grid.node.children;
  }

  show(weapons: readonly Weapon[]): void {
    const { node: holder, columns, spacingY } = this.grid;
    this.node.active = weapons.length > 0;
    fillRows(holder, this.card, weapons, (card, { id }) =>
      card.getComponent(Item_CardItem)!.StartSet(cardData(id)),
    );

    const pitch = (this.cards[0]?.getComponent(Size)!.height ?? 0) + spacingY;
    const gaps = Array.from(
      { length: Math.ceil(weapons.length / columns) - 1 },
      (_, row) => pitch * (row + 1),
    );
    fillRows(this.bars, this.gangTiaoNode, gaps, (bar, depth) => (bar.y = spacingY / 2 - depth));
  }
}
