import { Component } from '../component';
import { fields } from '../fields';
import type { Node } from '../node';
import { Size } from '../size';
import { rows, type Arranger } from './late';
import { Memory, noteSize } from './memory';

/**
 * Arranges its node's active children in a row, column or grid, at the end of any update in which they have
 * changed. A row doesn't change their y, and a column doesn't change their x.
 */
export class Layout extends Component implements Arranger {
  static override readonly authored: readonly string[] = [
    ...['kind', 'align', 'grow', 'columns', 'spacingX', 'spacingY'],
    ...['paddingLeft', 'paddingTop', 'paddingRight', 'paddingBottom'],
  ];

  declare kind: 'row' | 'column' | 'grid';
  /** The alignment along the row or column; in a grid, the alignment of each row. */
  declare align: 'start' | 'center' | 'end';
  /** Resizes the node to its content: a row's width, or a column's or grid's height. */
  declare grow: boolean;
  /** The number of grid columns; 0 means as many as fit. */
  declare columns: number;
  declare spacingX: number;
  declare spacingY: number;
  declare paddingLeft: number;
  declare paddingTop: number;
  declare paddingRight: number;
  declare paddingBottom: number;

  static {
    const changed = (layout: Layout) => layout.memory.spoil();
    fields(this, { kind: 'row', align: 'start', grow: false, columns: 0, spacingX: 0, spacingY: 0 }, changed);
    fields(this, { paddingLeft: 0, paddingTop: 0, paddingRight: 0, paddingBottom: 0 }, changed);
  }

  private readonly memory = new Memory();

  override onEnable(): void {
    rows.add(this);
  }

  override onDisable(): void {
    rows.remove(this);
  }

  /** Applies this layout and all nested ones immediately. */
  updateLayout(): void {
    for (const inner of this.node.getComponentsInChildren(Layout).reverse()) {
      if (inner.enabled) inner.arrange();
    }
  }

  arrange(): boolean {
    const size = this.getComponent(Size) ?? this.addComponent(Size);
    if (!this.changed(size)) return false;
    this.place(size);
    // Record the layout's own resize, so that it doesn't count as a change next time.
    this.changed(size);
    return true;
  }

  private place(size: Size): void {
    const items = this.node.children.filter((child) => child.active).map((node) => new Item(node));
    if (this.kind === 'row') {
      if (this.grow) size.width = this.widthOf(items) + this.paddingLeft + this.paddingRight;
      this.placeRow(items, size);
      return;
    }
    const lines = this.kind === 'grid' ? this.lines(items, size) : items.map((item) => [item]);
    const heights = lines.map((line) => Math.max(...line.map((item) => item.height)));
    const height = lengthOf(heights, this.spacingY) + this.paddingTop + this.paddingBottom;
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
    const free = size.width - this.paddingLeft - this.paddingRight - this.widthOf(items);
    let left = -size.anchorX * size.width + this.paddingLeft + free * SHARE[this.align];
    for (const item of items) {
      item.left = left;
      left += item.width + this.spacingX;
    }
  }

  private lines(items: Item[], size: Size): Item[][] {
    const available = size.width - this.paddingLeft - this.paddingRight + 0.01;
    const lines: Item[][] = [];
    for (const item of items) {
      const line = lines.at(-1);
      const hasRoom =
        line && (this.columns > 0 ? line.length < this.columns : this.widthOf([...line, item]) <= available);
      if (hasRoom) line.push(item);
      else lines.push([item]);
    }
    return lines;
  }

  private widthOf(items: Item[]): number {
    return lengthOf(
      items.map((item) => item.width),
      this.spacingX,
    );
  }

  private changed(size: Size): boolean {
    const { memory } = this;
    noteSize(memory, size);
    for (const child of this.node.children) {
      if (!child.active) continue;
      memory.note(child.id);
      noteSize(memory, child.getComponent(Size));
    }
    return memory.differs();
  }
}

const SHARE = { start: 0, center: 0.5, end: 1 } as const;

function lengthOf(parts: number[], spacing: number): number {
  return parts.reduce((sum, part) => sum + part, Math.max(0, parts.length - 1) * spacing);
}

/**
 * A child's box, independent of its anchor. Scale is ignored, so a child that pops in keeps its full space.
 */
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
