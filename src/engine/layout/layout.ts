import { Component } from '../component';
import type { Node } from '../node';
import { Size } from '../size';
import { rows, type Arranger } from './late';
import { Memory } from './memory';

/**
 * Lays the visible children of its node out in a row, a column or a grid, late in the update in which
 * something changed. A row leaves their heights above the line alone, a column their places across.
 */
export class Layout extends Component implements Arranger {
  static override readonly authored: readonly string[] = [
    ...['kind', 'align', 'grow', 'columns', 'spacingX', 'spacingY'],
    ...['paddingLeft', 'paddingTop', 'paddingRight', 'paddingBottom'],
  ];

  kind: 'row' | 'column' | 'grid' = 'row';
  /** Where the children stand along the row or column; in a grid, where each of its rows stands. */
  align: 'start' | 'center' | 'end' = 'start';
  /** The node takes the length of its content: a row's width, a column's or grid's height. */
  grow = false;
  /** How many stand side by side in a grid; 0: as many as fit. */
  columns = 0;
  spacingX = 0;
  spacingY = 0;
  paddingLeft = 0;
  paddingTop = 0;
  paddingRight = 0;
  paddingBottom = 0;

  private readonly memory = new Memory();

  override onEnable(): void {
    rows.add(this);
  }

  override onDisable(): void {
    rows.remove(this);
  }

  /** Settles this layout and those inside it at once. */
  updateLayout(): void {
    for (const inner of this.node.getComponentsInChildren(Layout).reverse()) {
      if (inner.enabled) inner.arrange();
    }
  }

  arrange(): void {
    const size = this.node.getComponent(Size) ?? this.node.addComponent(Size);
    if (!this.changed(size)) return;
    const items = this.node.children.filter((child) => child.active).map((node) => new Item(node));
    if (this.kind === 'row') {
      const width = lengthOf(items, 'width', this.spacingX) + this.paddingLeft + this.paddingRight;
      if (this.grow) size.width = width;
      this.placeRow(items, size);
      return;
    }
    const lines = this.kind === 'grid' ? this.lines(items, size) : items.map((item) => [item]);
    const heights = lines.map((line) => Math.max(...line.map((item) => item.height)));
    const height =
      heights.reduce((sum, one) => sum + one, Math.max(0, lines.length - 1) * this.spacingY) +
      this.paddingTop +
      this.paddingBottom;
    if (this.grow) size.height = height;
    const free = this.kind === 'column' ? size.height - height : 0;
    let top = (1 - size.anchorY) * size.height - this.paddingTop - free * SHARE[this.align];
    lines.forEach((line, i) => {
      for (const item of line) item.centreY = top - heights[i] / 2;
      if (this.kind === 'grid') this.placeRow(line, size);
      top -= heights[i] + this.spacingY;
    });
  }

  private placeRow(items: Item[], size: Size): void {
    const free = size.width - this.paddingLeft - this.paddingRight - lengthOf(items, 'width', this.spacingX);
    let left = -size.anchorX * size.width + this.paddingLeft + free * SHARE[this.align];
    for (const item of items) {
      item.left = left;
      left += item.width + this.spacingX;
    }
  }

  private lines(items: Item[], size: Size): Item[][] {
    const room = size.width - this.paddingLeft - this.paddingRight + 0.01;
    const lines: Item[][] = [];
    for (const item of items) {
      const line = lines.at(-1);
      const full =
        !line ||
        (this.columns > 0
          ? line.length === this.columns
          : lengthOf([...line, item], 'width', this.spacingX) > room);
      if (full) lines.push([item]);
      else line.push(item);
    }
    return lines;
  }

  private changed(size: Size): boolean {
    const { memory } = this;
    for (const key of Layout.authored) memory.note(this[key as keyof this]);
    memory.note(size.width).note(size.height).note(size.anchorX).note(size.anchorY);
    for (const child of this.node.children) {
      if (!child.active) continue;
      const one = child.getComponent(Size);
      memory.note(child.id).note(one?.width).note(one?.height).note(one?.anchorX).note(one?.anchorY);
    }
    return memory.differs();
  }
}

const SHARE = { start: 0, center: 0.5, end: 1 } as const;

function lengthOf(items: Item[], side: 'width' | 'height', spacing: number): number {
  return items.reduce((sum, item) => sum + item[side], Math.max(0, items.length - 1) * spacing);
}

/** A child as a layout sees it: its box, whatever its anchor. A child that pops in keeps its full room. */
class Item {
  private readonly size: Size | null;

  constructor(private readonly node: Node) {
    this.size = node.getComponent(Size);
  }

  get width(): number {
    return this.size?.width ?? 0;
  }

  get height(): number {
    return this.size?.height ?? 0;
  }

  set left(x: number) {
    this.node.x = x + (this.size?.anchorX ?? 0) * this.width;
  }

  set centreY(y: number) {
    this.node.y = y + ((this.size?.anchorY ?? 0.5) - 0.5) * this.height;
  }
}
