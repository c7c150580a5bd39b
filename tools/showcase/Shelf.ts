/*
 * Fills a scrolling grid with cards only for the rows that the viewport touches. show installs a
 * new list and sizes the content; after that, scroll and resize events run fill, which destroys
 * cards outside the range and builds missing ones. The `shown` map links each live node to its
 * index in `cards`.
 */
import { Component, instantiate, ScrollView, Size, type Node, type Prefab } from '@/engine';

const COLUMNS = 3;
const CELL = { width: 240, height: 296 };
const MARGIN = 14;

/** A virtual list of cards: only the visible ones are instantiated. */
export class Shelf extends Component {
  private cards: readonly (() => Prefab)[] = [];
  private readonly shown = new Map<number, Node>();

  override onLoad(): void {
    this.node.on('scrolling', this.fill, this);
    this.node.on('resized', this.fill, this);
  }

  show(cards: readonly (() => Prefab)[]): void {
    const list = this.getComponent(ScrollView)!;
    this.cards = cards;
    // Cleared along with the nodes; a leftover index would make fill skip that card in the new
    // list.
    this.shown.clear();
    list.content!.destroyAllChildren();
    // The full height is set up front, so cards not yet built can be scrolled to: 10 cards make 4
    // rows, and 4 * 296 + 42 = 1226.
    list.content!.getComponent(Size)!.height = Math.ceil(cards.length / COLUMNS) * CELL.height + 3 * MARGIN;
    list.scrollToTop();
    this.fill();
  }

  private fill(): void {
    const { content, offset } = this.getComponent(ScrollView)!;
    // Gives the row at a distance below the viewport's top. At offset 600, (600 - 14) / 296 rounds
    // down to row 1, so `first` is 3. Positions above the first row count as row 0.
    const rowAt = (down: number) => Math.max(0, Math.floor((offset.y + down - MARGIN) / CELL.height));
    const first = rowAt(0) * COLUMNS;
    // The row at the bottom edge is included whole, and the minimum cuts off an incomplete last
    // row.
    const end = Math.min(this.cards.length, (rowAt(this.getComponent(Size)!.height) + 1) * COLUMNS);
    for (const [index, card] of this.shown) {
      if (index >= first && index < end) continue;
      card.destroy();
      this.shown.delete(index);
    }
    for (let index = first; index < end; index++) {
      if (this.shown.has(index)) continue;
      const card = content!.addChild(instantiate(this.cards[index]()));
      const [column, row] = [index % COLUMNS, Math.floor(index / COLUMNS)];
      // Columns 0, 1 and 2 land at x = -240, 0 and 240; y runs downwards from the content's top.
      card.setPosition((column - (COLUMNS - 1) / 2) * CELL.width, -MARGIN - (row + 0.5) * CELL.height);
      this.shown.set(index, card);
    }
  }
}
