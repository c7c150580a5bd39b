import { instantiate, point, ScrollView, Size, type Node, type Prefab } from '@/engine';
import { ScrollListItem } from './ScrollListItem';

export const SCROLL_HORIZONTAL = 1;
export const SCROLL_VERTICAL = 2;

type Direction = typeof SCROLL_HORIZONTAL | typeof SCROLL_VERTICAL;
type Gaps = readonly [leading?: number, trailing?: number, spacing?: number];

/** Rows beyond those that fit the viewport: one leaving and one entering. */
const SPARE = 2;

const clamp = (index: number, most: number) => Math.max(0, Math.min(index, most));

/** A virtualised list of equal rows: only the visible ones exist, and they are recycled while scrolling. */
export class ScrollList extends ScrollView {
  declare readonly itemPrefab: Prefab;
  /** Fills a row, instead of the row's own `ScrollListItem`. */
  onItemRender: ((row: Node, index: number) => void) | null = null;

  private _dataArr: readonly unknown[] = [];
  private _itemSize = 0;
  private leading = 0;
  private spacing = 0;
  /** A ring buffer: element i is shown by row i modulo the number of rows. */
  private _itemArr: Node[] = [];
  /** Which element each row shows. */
  private shown: number[] = [];

  /** A longer viewport needs more rows. */
  override onResize(): void {
    if (this._itemArr.length === 0) return;
    this.createItem();
    this.scrollCheck();
  }

  /** Replaces the data, keeping the scroll position as far as possible. */
  setDataList(dataArr: readonly unknown[], direction: Direction = SCROLL_VERTICAL, gapNum: Gaps = []): void {
    const [leading = 0, trailing = 0, spacing = 0] = gapNum;
    this._dataArr = dataArr;
    this.leading = leading;
    this.spacing = spacing;
    this.vertical = direction === SCROLL_VERTICAL;
    this.horizontal = !this.vertical;
    this.createItem();
    // Not in a lifecycle hook, because a list may be filled and scrolled before it is shown.
    this.node.on('scrolling', this.scrollCheck, this);

    const size = this.content!.getComponent(Size)!;
    const count = dataArr.length;
    size[this.side] = leading + count * this._itemSize + Math.max(0, count - 1) * spacing + trailing;
    if (this.vertical) size.anchorY = 1;
    else size.anchorX = 0;
    this.arrange();
    this.scrollCheck();
  }

  /** Jumps so that this row is first in the viewport, stopping a few rows before the list's end. */
  scroll2Index(index: number): void {
    const first = clamp(index, this._dataArr.length - this._itemArr.length - SPARE);
    const start = this.countPosByIndex(first) - this._itemSize / 2;
    this.shown = [];
    this.offset = this.vertical ? point(0, start) : point(start, 0);
    this.scrollCheck();
  }

  /** Fills the rows that have become visible, however far the list has moved. */
  scrollCheck(): void {
    const rows = this._itemArr;
    const scrolled = this.vertical ? this.offset.y : this.offset.x;
    const passed = Math.floor((scrolled - this.leading) / (this._itemSize + this.spacing));
    const first = clamp(passed, this._dataArr.length - rows.length);
    for (let index = first; index < first + rows.length; index++) {
      const at = index % rows.length;
      if (this.shown[at] === index) continue;
      this.shown[at] = index;
      this.itemRender(rows[at], index);
    }
  }

  itemRender(row: Node, index: number): void {
    if (this.onItemRender) this.onItemRender(row, index);
    else row.getComponent(ScrollListItem)?.onItemRender(this._dataArr[index]);
    this.setPos(row, index);
  }

  setPos(row: Node, index: number): void {
    const along = this.countPosByIndex(index);
    if (this.vertical) row.setPosition(0, -along);
    else row.setPosition(along, 0);
  }

  /** The distance from the content's start to a row's centre. */
  countPosByIndex(index: number): number {
    return this.leading + (index + 0.5) * this._itemSize + index * this.spacing;
  }

  private get side(): 'width' | 'height' {
    return this.vertical ? 'height' : 'width';
  }

  private createItem(): void {
    if (this._itemSize === 0) {
      const sample = instantiate(this.itemPrefab);
      this._itemSize = sample.getComponent(Size)![this.side];
      sample.destroy();
    }
    const fitting = Math.floor(this.getComponent(Size)![this.side] / this._itemSize);
    for (const row of this._itemArr) row.destroy();
    this.shown = [];
    this._itemArr = Array.from({ length: Math.min(fitting + SPARE, this._dataArr.length) }, () =>
      this.content!.addChild(instantiate(this.itemPrefab)),
    );
  }
}
